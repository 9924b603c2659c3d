namespace Mirelglow;

/// <summary>What the story does to the map that is shown. Whatever that map lacks is left out.</summary>
public static partial class Scenery
{
    public static bool IsPlaceCompleted => ProgressLogic.IsCampaignCompleted(The.scenesLogic.GetLevelsCampaign());

    /// <summary>The view goes to the next level, and marks it.</summary>
    public static void FocusLevel() => Gyro.instance?.LevelFocus(Gyro.NextLevel, Gyro.NoHighlight);

    /// <summary>The next level waits for the story.</summary>
    public static void LockLevel() => Gyro.instance?.LockLevel(Gyro.NextLevel);
    public static void UnlockLevels() => Gyro.instance?.UnlockLevel(0);

    public static void UnlockAndFocus()
    {
        UnlockLevels();
        FocusLevel();
    }
}
