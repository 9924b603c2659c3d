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
    public void OnClick() => GameGui.OfferMore(SpellKind.AddMoves);

    /// <summary>For the button round the clock.</summary>
    public void OnClockClick() => GameGui.OfferMore(SpellKind.AddTime);
}
