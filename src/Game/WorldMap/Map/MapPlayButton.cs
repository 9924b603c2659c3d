using System.Numerics;

namespace Mirelglow;

/// <summary>
/// Keeps the map's play button grey unless the next level lies on this map, is shown and is not locked by the story:
/// a level won past the story would lose a step of it. When all are won it leads to those that lack stars.
/// </summary>
[HookOrder(1100)]
public sealed class MapPlayButton : Component
{
    public required Button button;
    public required AutoFocusButton pulse;
    public required LabelWidget label;
    public Color edge = Color.Parse("#0B4424"), greyEdge = Color.Parse("#4C4468");

    LevelButtonNewEngine? next;
    ProgressAbstract? judged;
    bool isAllWon;

    protected override void OnSceneStart() => Sync();
    protected override void OnLateFrame() => Sync();

    void Sync()
    {
        if (judged != The.progress) FindNext();
        bool canPlay = isAllWon || next.Alive() is { LvlAction: null, Owner.Parent.ActiveInTree: true };
        if (canPlay == button.IsEnabled) return;
        button.IsEnabled = canPlay;
        label.EffectColor = label.EffectColorBottom = canPlay ? edge : greyEdge;
        if (canPlay) pulse.StartAnimation();
        else
        {
            pulse.alive = false;
            pulse.tweenScale.Alive()?.Enabled = false;
            button.Owner.LocalScale = Vector3.One;
        }
    }

    void FindNext()
    {
        judged = The.progress;
        isAllWon = ProgressLogic.IsGameCompleted();
        next = WorldMapLogic.NextLevel is { } level && !ProgressLogic.IsLevelCompleted(level)
            ? WorldMapLogic.instance?.GetLevelButton(level, 0) as LevelButtonNewEngine
            : null;
    }

    /// <summary>
    /// A press on the grey button. Where the road goes on behind the gate, the view goes there; where the story waits, its tip stirs.
    /// </summary>
    public void Refuse()
    {
        Refusal.Show(button.Owner);
        if (next == null && CampaignMapEngine.instance is { activeClickable: true, FinalDot: { } gate } map) map.ScrollToObject(gate);
        else if (Overlay.instance?.tooltip.Alive() is { visible: true } tip) Refusal.Show(tip.Owner);
    }
}
