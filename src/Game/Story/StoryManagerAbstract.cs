namespace Mirelglow;

public enum StoryZone { None = 0, Worldmap = 1, Mainmenu = 2, Ingame = 3 }

/// <summary>Tells a story of its own in the scene that it stands in.</summary>
public class StoryManagerAbstract : Component
{
    /// <summary>Other popups then hold back.</summary>
    public static bool IsStoryEventPresent(StoryZone zone) => Current<StoryManagerAbstract>.Value?.StoryEventPresent(zone) ?? false;

    /// <summary>Tells what is due, after the delay. Not built yet: no scene has anything to tell.</summary>
    public static void Trigger(StoryZone zone, int milliseconds) { }

    protected override void OnCreated() => Current<StoryManagerAbstract>.Value = this;

    public virtual bool StoryEventPresent(StoryZone zone) => false;
}
