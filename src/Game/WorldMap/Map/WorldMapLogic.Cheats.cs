namespace Mirelglow;

public partial class WorldMapLogic
{
    const int CheatGold = 50, CheatScore = 14723, CheatScoreSpread = 10000;

    /// <summary>The developer keys, once per frame.</summary>
    public void Cheats()
    {
        GlobalLogic.Cheats();
        if (!GlobalSetup.cheats) return;
        if (Utils.GetKeyDown(Key.F3)) Reopen(after: UnlockNextLevel);
        if (Utils.GetKeyDown(Key.F4))
            AskAndReopen("Start over with a new save?", static () => The.progress = The.setup.CreateDefaultSave());
        if (Utils.GetKeyDown(Key.F6)) Saves.SaveProgress();
        if (Utils.GetKeyDown(Key.F7)) The.progress?.AddGold(CheatGold);
        if (Keys.WentUp(Key.F10)) FakeFriends();
        if (Utils.GetKeyDown(Key.F11)) CompleteAllLevels();
        if (Utils.GetKeyDown(Key.F12)) AskAndReopen("Forget all levels that were won?", ResetAllLevels);
    }

    // On a board F12 only plays by itself, and the map may have come back before the finger is down.
    static void AskAndReopen(string question, Action reset)
    {
        if (IngamePopupGeneral.PopupsShown()) return;
        ConfirmPopup.ShowPopup(question, "Reset", () =>
        {
            Told.Forget();
            Reopen(after: reset);
        }, null);
    }

    static void Reopen(Action after)
    {
        after();
        ProgressLogic.StartMaxCampaign();
    }

    static void UnlockNextLevel()
    {
        if (ProgressLogic.GetCurrentLevelAndCampaign() is { } current
            && CampaignLevelIndex.GetNextLevelConfig(current.campaign, current.levelIndex) is { } next)
            ProgressLogic.UnlockLevel(next.campaign, next.levelIndex);
    }

    static void FakeFriends()
    {
        bool hasLoggedIn = Store.Get(Friends.FakeFriendsKey, 0) != 0;
        Store.Set(Friends.FakeFriendsKey, 1);
        if (hasLoggedIn) Integration.instance?.FakeFriends();
        else Integration.instance?.FakeAuth();
    }

    static LevelParameters[] EveryLevel =>
        [.. The.campaigns.GetAllLevels().Select(level => level?.levelParameters).OfType<LevelParameters>()];

    public static void CompleteAllLevels() => CompleteLevelsUpTo((Campaign)int.MaxValue);

    public static void CompleteLevelsUpTo(Campaign last)
    {
        foreach (var level in EveryLevel.Where(level => level.campaign <= last))
            ProgressLogic.SetLevelCompleted(level.campaign, level.index, CheatScore + Rng.Effects.Range(0, CheatScoreSpread));
    }

    public static void ResetAllLevels()
    {
        The.progress?.ProgressByCampaign.Clear();
        The.progress?.spentStars = 0;
        ProgressLogic.UnlockLevel(Campaign.FirstCampaign, 1);
        Log.Info("CHEAT reset all levels");
    }
}
