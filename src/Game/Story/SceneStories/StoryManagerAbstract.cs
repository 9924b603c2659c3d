namespace Mirelglow;

public enum StoryZone { None = 0, Worldmap = 1, Mainmenu = 2, Ingame = 3 }

/// <summary>Tells a story of its own when scenes open. It stays from scene to scene.</summary>
public class StoryManagerAbstract : Component
{
    public static StoryManagerAbstract? instance => Current<StoryManagerAbstract>.Value;

    /// <summary>Other popups then hold back.</summary>
    public static bool IsStoryEventPresent(StoryZone zone) => instance?.StoryEventPresent(zone) ?? false;

    /// <summary>Tells what is due, after the delay.</summary>
    public static void Trigger(StoryZone zone, int delayMs)
    {
        if (instance != null) UIUtils.SetTimeout(() => instance?.CheckTriggers(zone), delayMs);
    }

    protected override void OnCreated()
    {
        // One from an earlier visit of this scene would stay for ever.
        if (instance is { } earlier) Destroy(earlier.Owner);
        Current<StoryManagerAbstract>.Value = this;
        KeepAcrossScenes(Owner);
    }

    public virtual void CheckTriggers(StoryZone zone) { }
    public virtual bool StoryEventPresent(StoryZone zone) => false;
}
