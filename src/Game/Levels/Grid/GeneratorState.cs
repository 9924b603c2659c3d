namespace Mirelglow;

/// <summary>Whether new pieces come out of a cell. By default the board decides.</summary>
public enum GeneratorState { Default = 0, ForceEnabled = 1, ForceDisabled = 2 }
