using System.Numerics;

namespace Mirelglow;

/// <summary>A row of cards that is turned page by page. The card in the middle is the large one, and a bar tells which it is.</summary>
public sealed class CardStrip : Component
{
    const float MarkerWay = -200;

    public ScrollPages? pages;

    /// <summary>0 at the first card, 1 at the last. It follows the pages, and its change is the news of a scroll.</summary>
    public ProgressBar? progress;

    /// <summary>Moves with the progress, from right to left.</summary>
    public SceneObject? progressShow;

    /// <summary>Cards grow as they come to the middle.</summary>
    public bool prevNextSizeChange;
    public float biggerSizeScale = 1.070863f, smallerSizeScale = 0.3491234f;

    /// <summary>Wide windows have their own pair of sizes.</summary>
    public bool useWideScale;
    public float biggerSizeScaleWide = 1.070863f, smallerSizeScaleWide = 0.3491234f;

    /// <summary>The card that was last found in the middle.</summary>
    [NotStored] public int prevScaledIndex = -1;

    bool IsWide => useWideScale && ScreenSizeListener.IsWide();
    public float biggerScaleReal => IsWide ? biggerSizeScaleWide : biggerSizeScale;
    public float smallerScaleReal => IsWide ? smallerSizeScaleWide : smallerSizeScale;

    /// <summary>Which of so many cards stands in the middle; between two a fraction.</summary>
    public float Position(int count) => count < 2 || progress == null ? 0 : progress.Value * (count - 1);

    public int Index(int count) => (int)MathF.Round(Position(count));

    public void SetIndex(int index, int count) => progress?.Value = count < 2 ? 0 : (float)index / (count - 1);

    public void MoveMarker() => progressShow?.LocalPosition = new Vector3(((progress?.Value ?? 0) - 0.5f) * MarkerWay, 0, 0);

    /// <summary>Whether another card than before has come to the middle.</summary>
    public bool Reach(int index)
    {
        if (index == prevScaledIndex) return false;
        prevScaledIndex = index;
        Log.Info("Current active:" + index);
        return true;
    }

    /// <summary>Full size in the very middle, the small one from half a page away.</summary>
    public void Scale(SceneObject? card, int index, int count)
    {
        float size = Calc.Lerp(biggerScaleReal, smallerScaleReal, 2 * MathF.Abs(Position(count) - index));
        card?.LocalScale = new Vector3(size, size, 1);
    }

    protected override void OnLateFrame()
    {
        if (progress == null || pages is not { Count: > 1 } || pages.InParents<ScrollView>() is not { } view) return;
        var cards = pages.Owner.Children;
        float first = cards[0].LocalPosition.X, last = cards[^1].LocalPosition.X;
        progress.Value = (view.Panel.LocalRect.Center.X - pages.Owner.LocalPosition.X - first) / (last - first);
    }
}
