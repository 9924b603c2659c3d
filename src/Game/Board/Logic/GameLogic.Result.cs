namespace Mirelglow;

// A win counts from the last goal on, whatever becomes of the show after it; that can only add to it.
public partial class GameLogic
{
    /// <summary>What the win has brought so far; none before the last goal.</summary>
    WinLevelModel? result;

    /// <summary>Shows the result of a won level, once.</summary>
    public void LevelComplete()
    {
        if (gameFinished || The.level == null) return;
        winSequence.Stop();
        if (GameGui.instance?.skipButton.Alive() is { } button) button.Owner.Active = false;
        var model = EndResult();
        EndCollecting();
        Music.PlayFanfare(SoundFxManager.instance?.gameWon);
        LevelCompleteFinish(model);
    }

    /// <summary>From here on the score stands.</summary>
    WinLevelModel EndResult()
    {
        CountSavedMoves(SavedMoves, null);
        gameFinished = true;
        var model = KeepResult();
        if (IsRecorded) ReportResult(model.newStars, "", win: true, !model.firstCompletion);
        return model;
    }

    // Who closes the window has seen enough of the show.
    protected override void OnAppQuit()
    {
        if (result == null || gameFinished) return;
        EndResult();
    }

    static bool IsRecorded => The.gameKind == GameKind.Campaign && The.progress != null;

    /// <summary>Records the win at first, later the points and stars that have come since.</summary>
    WinLevelModel KeepResult()
    {
        var before = result ?? RecordWin(The.level!);
        if (IsRecorded && score > before.scores) ProgressLogic.RaiseScore(before.level.levelParameters!, score);
        result = before with { scores = score, newStars = IsRecorded ? ProgressLogic.CalculateStars(before.level) : 0 };
        if (result.Rubies > before.Rubies)
        {
            Wealth.Add(WealthType.RUBIES, result.Rubies - before.Rubies, TransactionType.BonusIncome);
            GuiBase.UpdateResourceListeners(ResourceType.Ruby, "WinReward");
        }
        The.gameEventManager.Fire(new GameEventLevelWin());
        DailyQuestHandler.UpdateProgressInDatabase();
        return result;
    }

    WinLevelModel RecordWin(LevelConfig level)
    {
        var model = new WinLevelModel(level, 0, 0, score, false);
        if (IsRecorded)
        {
            bool wasCompleted = ProgressLogic.IsLevelCompleted(level);
            level.firstCompletion = !wasCompleted;
            int oldStars = wasCompleted ? ProgressLogic.GetCurrentStars(level) : 0;
            model = new WinLevelModel(level, oldStars, oldStars, score, !wasCompleted);
            ProgressLogic.SetLevelCompleted(level.levelParameters!.campaign, level.levelParameters.index, score);
        }
        if (The.gameKind == GameKind.Campaign) GlobalLogic.ApplyReward(level, model.firstCompletion);
        var (campaign, index) = PlaceOf(level);
        int stars = ProgressLogic.CalculateStars(level);
        The.gameEventManager.Fire(new GameEventLevelFinished(campaign, index, stars, score, movesLeftBeforeWin, true));
        return model;
    }

    static (Campaign, int) PlaceOf(LevelConfigAbstract level) =>
        level.levelParameters is { } place ? (place.campaign, place.index) : default;

    public virtual void LevelCompleteFinish(WinLevelModel winLevelModel)
    {
        WinLevelPopup.ShowPopup(winLevelModel, null);
        var (campaign, index) = PlaceOf(winLevelModel.level);
        Shared.FinishLevel?.Invoke(campaign, index);
    }
}
