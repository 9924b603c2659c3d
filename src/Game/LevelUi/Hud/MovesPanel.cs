namespace Mirelglow;

/// <summary>The moves that are left, with a warning when they run out. A press offers more.</summary>
public sealed class MovesPanel : Component
{
    const int FromBoard = -1;

    public LabelWidget? leftMoves;
    public TextMesh? leftMovesTextMesh;
    public SceneObject? progress;
    /// <summary>What fills the bar; -1 takes the board's limit.</summary>
    public int MoveLimit = FromBoard;
    /// <summary>From so many moves on each one warns; 0 never warns.</summary>
    public int WarnWhenMoves;
    public LimitWarning? warning;
    /// <summary>The number alone, without the limit.</summary>
    public bool simple = true;
    /// <summary>Counts the moves made.</summary>
    public bool negative;

    [NotStored] public int movesLeftMax;
    /// <summary>The next number of moves that warns.</summary>
    [NotStored] public int needToWarnMoves;

    protected override void OnSceneStart() => needToWarnMoves = WarnWhenMoves;

    public void SetLimit(int limit) => MoveLimit = limit;

    public void Sync()
    {
        if (The.gameLogicAbstract is not { } board) return;
        int moves = negative ? board.moves : board.LeftMoves;
        movesLeftMax = board.MoveLimit;
        string text = simple ? $"{Math.Max(0, moves)}" : $"{Math.Max(0, moves)}/{board.MoveLimit}";
        leftMoves?.Text = text;
        leftMovesTextMesh?.Text = text;
        if (progress != null)
        {
            if (MoveLimit == FromBoard) MoveLimit = board.MoveLimit;
            if (MoveLimit != 0) TweenSliderValue.Begin(progress, 0.2f, moves / (float)MoveLimit);
        }
        Warn(board, moves);
    }

    void Warn(GameLogicAbstract board, int moves)
    {
        if (WarnWhenMoves < 1 || !Owner.ActiveInTree || board.gameFinished || board.gameEnded) return;
        // Moves were added: the warnings begin again.
        if (needToWarnMoves < WarnWhenMoves && needToWarnMoves + 1 < moves) needToWarnMoves = WarnWhenMoves;
        if (moves > WarnWhenMoves || moves != needToWarnMoves) return;
        warning?.Play();
        needToWarnMoves--;
    }

    /// <summary>For the button of the panel.</summary>
    public void OnClick() => GameGui.OfferMore(SpellKind.AddMoves);
}
