namespace Mirelglow;

/// <summary>How a quest's count has changed since the player was last shown it.</summary>
public sealed class DailyQuestProgression(int was, int now)
{
    public int Was { get; } = was;
    public int Now { get; private set; } = now;

    public void Up() => Now++;
    public void UpTo(int now) => Now = now;
}
