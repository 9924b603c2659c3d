namespace Mirelglow;

/// <summary>Levels that players have made and the level server keeps.</summary>
public static class ServerLevels
{
    /// <summary>Whether somebody has checked the one that is played.</summary>
    public static bool currentLevelIsChecked => false;

    /// <summary>The developers' menu over a level that is tried out.</summary>
    public static void InGameMenu(GuiStyle? skin) { }

    public static void PlayRandomLevel(bool isChecked) => Log.Warning("There is no server for levels.");
}
