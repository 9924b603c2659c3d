namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>Records the won level and rewards the player, once.</summary>
    public void LevelComplete()
    {
        if (gameFinished || The.level is not { } level) return;
        winSequence.Stop();
        gameFinished = true;
        if (GameGui.instance?.skipButton.Alive() is { } button) button.Owner.Active = false;
        var model = new WinLevelModel(level, 0, 0, score, false);
        if (The.gameKind == GameKind.Campaign)
        {
            if (The.progress != null) model = RecordWin(level);
            GlobalLogic.ApplyReward(level, model.firstCompletion);
        }
        EndCollecting();
        SoundUtils.PlaySound(SoundFxManager.instance?.gameWon);
        LevelCompleteFinish(model);
    }

    WinLevelModel RecordWin(LevelConfig level)
    {
        bool wasCompleted = ProgressLogic.IsLevelCompleted(level);
        level.firstCompletion = !wasCompleted;
        int oldStars = wasCompleted ? ProgressLogic.GetCurrentStars(level) : 0;
        var place = level.levelParameters!;
        ProgressLogic.SetLevelCompleted(place.campaign, place.index, score);
        var model = new WinLevelModel(level, oldStars, ProgressLogic.CalculateStars(level), score, !wasCompleted);
        if (model.Rubies > 0)
        {
            Wealth.Add(WealthType.RUBIES, model.Rubies, TransactionType.BonusIncome);
            GuiBase.UpdateResourceListeners(ResourceType.Ruby, "WinReward");
        }
        ReportResult(model.newStars, "", win: true, wasCompleted);
        return model;
    }

    public virtual void LevelCompleteFinish(WinLevelModel winLevelModel)
    {
        WinLevelPopup.ShowPopup(winLevelModel, null);
        var (campaign, index) = winLevelModel.level.levelParameters is { } place ? (place.campaign, place.index) : default;
        Shared.FinishLevel?.Invoke(campaign, index);
        The.gameEventManager.Fire(new GameEventLevelWin());
        int stars = ProgressLogic.CalculateStars(winLevelModel.level);
        The.gameEventManager.Fire(new GameEventLevelFinished(campaign, index, stars, score, movesLeftBeforeWin, true));
        DailyQuestHandler.UpdateProgressInDatabase();
    }
}
