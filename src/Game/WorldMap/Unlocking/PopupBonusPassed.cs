namespace Mirelglow;

/// <summary>The result of a bonus level.</summary>
public sealed class PopupBonusPassed : WinLevelPopup;
