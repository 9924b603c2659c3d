namespace Mirelglow;

/// <summary>The level editor's controls.</summary>
public abstract class EditorGui;

/// <summary>The controls of this game's editor.</summary>
public sealed class EditorGuiMain : EditorGui;
