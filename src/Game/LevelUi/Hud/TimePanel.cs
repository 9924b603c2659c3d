namespace Mirelglow;

/// <summary>The time that is left as a bar, with a warning for each of the last seconds. A press offers more.</summary>
public sealed class TimePanel : Component
{
    const float FromBoard = -1;

    public SceneObject? progress;
    /// <summary>What fills the bar; -1 takes the board's limit.</summary>
    public float TimeLimit = FromBoard;
    /// <summary>From so many seconds on each one warns; 0 never warns.</summary>
    public int WarnWhenSeconds;
    public LimitWarning? warning;
    [NotStored] public int warnedWhenWas;

    public void SetLimit(float limit) => TimeLimit = limit;

    public void Sync()
    {
        if (The.gameLogicAbstract is not { } board) return;
        if (progress != null)
        {
            if (TimeLimit == FromBoard) TimeLimit = board.TimeLimit;
            if (TimeLimit > 0) TweenSliderValue.Begin(progress, 1, board.TimeLeft / TimeLimit);
        }
        if (WarnWhenSeconds < 1 || !Owner.ActiveInTree || board.gameFinished || board.gameEnded) return;
        if (board.TimeLeft > WarnWhenSeconds || board.TimeLeft == warnedWhenWas) return;
        Log.Info("Time warning");
        warning?.Play();
        warnedWhenWas = board.TimeLeft;
    }

    /// <summary>For the button of the panel.</summary>
    public void OnClick() => GameGui.OfferMore(SpellKind.AddTime);
}
