namespace Mirelglow;

/// <summary>Tells others of a win. No partner here offers it.</summary>
public static class Share
{
    public static bool AutoShare() => false;
    /// <summary>Not built yet.</summary>
    public static bool CanShare() => false;
    public static void ShareBonus(BonusResponse bonus, bool automatic) { }
    public static void ShareWin(int stars, DifficultyLevel difficulty, bool automatic) { }
}
