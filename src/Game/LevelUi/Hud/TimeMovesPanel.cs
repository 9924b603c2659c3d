namespace Mirelglow;

/// <summary>The moves that are left on a level that also limits the time.</summary>
public sealed class TimeMovesPanel : Component
{
    public LabelWidget? leftMoves;
    public TextMesh? leftMovesTextMesh;

    public void Sync()
    {
        string text = $"{Math.Max(0, The.gameLogicAbstract?.LeftMoves ?? 0)}";
        leftMoves?.Text = text;
        leftMovesTextMesh?.Text = text;
    }

    /// <summary>For the button round the moves.</summary>
    public void OnClick() => SpellPopup.ShowPopup(SpellKind.AddMoves, null, showBuyPopup: true);

    /// <summary>For the button round the clock.</summary>
    public void OnClockClick() => SpellPopup.ShowPopup(SpellKind.AddTime, null, showBuyPopup: true);
}
