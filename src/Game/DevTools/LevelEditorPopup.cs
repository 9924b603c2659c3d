namespace Mirelglow;

/// <summary>The ways into the level editor. Not built yet: no button leads here.</summary>
public static class LevelEditorPopup
{
    public static void ShowPopup() { }
}
