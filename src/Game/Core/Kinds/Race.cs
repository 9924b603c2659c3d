namespace Mirelglow;

/// <summary>The peoples that a campaign can belong to. This game has one; the characters on its popups follow from it.</summary>
public enum Race { None = 0 }
