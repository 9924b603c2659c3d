namespace Mirelglow;

/// <summary>Shows its pages one after another, round and round.</summary>
public sealed class Comix : Component
{
    public List<SceneObject> Pages = [];
    public bool Play = true;

    /// <summary>Seconds.</summary>
    public float PageShowTime = 2;
    [NotStored] public float LeftPageShowTime;

    public SceneObject? ActivePage => Pages.ElementAtOrDefault(ActivePageIndex);

    /// <summary>-1 before the first page shows. Past the last page comes the first, and before the first the last.</summary>
    public int ActivePageIndex
    {
        get;
        set
        {
            int index = value >= Pages.Count ? 0 : value < 0 ? Pages.Count - 1 : value;
            if (index == field || Pages.Count == 0) return;
            ActivePage?.Active = false;
            field = index;
            Pages[index].Active = true;
        }
    } = -1;

    protected override void OnSceneStart() => (ActivePageIndex, LeftPageShowTime) = (0, PageShowTime);

    protected override void OnFixedStep()
    {
        if (Play && (LeftPageShowTime -= (float)ClockState.Step) <= 0)
            (ActivePageIndex, LeftPageShowTime) = (ActivePageIndex + 1, PageShowTime);
    }
}
