namespace Mirelglow;

public partial class GameLogic
{
    const float BotPace = 0.5f, BotMoveSeconds = 2;

    /// <summary>Developers let the board play by itself.</summary>
    [NotStored] public bool CheatsAi;
    Timer? aiTimer;

    bool IsBotResting => aiTimer is { IsEnded: false };

    /// <summary>The automatic player makes its move, if it is its turn.</summary>
    public void ProcessAI(List<PossibleMove> hints)
    {
        if (!CheatsAi && (!GlobalSetup.bot || IsInputLocked() || IngamePopupGeneral.PopupsShown() || IsBotResting)) return;
        aiTimer = new Timer(BotPace);
        if (GetBestMove(hints) is not { } move) return;
        Swap(move.First, move.Second);
        if (The.level!.IsTimeLimit) passedTime += BotMoveSeconds;
    }
}
