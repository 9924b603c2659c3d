namespace Mirelglow;

/// <summary>Tells others of a win. No partner here offers it.</summary>
public static class Share
{
    public static bool AutoShare() => false;
    public static void ShareWin(int stars, DifficultyLevel difficulty, bool automatic) { }
}
