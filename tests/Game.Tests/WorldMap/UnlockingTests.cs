/*
 * Plays through the ways a locked level, bonus level or place is opened, by tapping the popups of
 * a running game. Start opens the scene, and Press asks for a level and waits for the popup that
 * should answer. Press also keeps that level in a field, which IsUnlockedInSave reads, so a test
 * has to call Press before it. Progress is loaded anew from the save for that check, so an unlock
 * that was not saved fails.
 */
namespace Mirelglow.Tests;

public class UnlockingTests
{
    Host host;
    LevelConfigAbstract level;

    [SetUp]
    public void Start()
    {
        host = Travel.Open(PopupSamples.Scene, reached: 1);
        SampleLevels.Reach();
    }

    [TearDown] public void End() => host.Dispose();

    static int Rubies => Wealth.Get(WealthType.RUBIES);

    /// <summary>
    /// T is part of the check: with three of four keys LevelUnlockPopup has to come, with all four
    /// LevelUnlockFitsPopup. The further steps let the popup run on before a test taps it.
    /// </summary>
    T Press<T>(LevelConfigAbstract pressed) where T : IngamePopup
    {
        GuiBase.TryShowDifficultySelectorPopup(CampaignLevelIndex.ConvertLevelConfig(level = pressed), loadMenuOnCancel: false, null);
        var popup = host.UntilPopup<T>();
        host.Run(70);
        return popup;
    }

    bool IsUnlockedInSave()
    {
        // Puts the loaded save in the place of The.progress, so the question below is answered
        // from what was saved.
        The.progress = Saves.LoadSave(exceptions: true);
        return ProgressLogic.IsLevelUnlocked(level);
    }

    /// <summary>
    /// One key of four is missing and costs 27 rubies. 30 rubies leave 3, whereas 26 are one short:
    /// nothing is taken, the level stays locked and the three keys remain.
    /// </summary>
    [TestCase(30, true, 3), TestCase(26, false, 26)]
    public void Rubies_buy_the_missing_keys(int rubies, bool opens, int rubiesLeft)
    {
        Wealth.Set(WealthType.RUBIES, rubies);
        var locker = SampleLevels.Lock(new LevelRequirements { keys = 4 });
        SampleLevels.SendKeys(locker, 3);
        var popup = Press<LevelUnlockPopup>(locker);
        var keys = popup.buttonKeys!;
        Assert.That(popup.Owner.AllInChildren<LevelRequirementsButton>(), Is.EqualTo(new[] { keys }), "only what is asked for");
        Assert.That((keys.keyAmount!.Text, keys.Owner.AllInChildren<FriendButton>().Count), Is.EqualTo(("Keys: 3 of 4", 2)));

        host.Input.Tap(keys.BuyKeysButton!);
        // An opened level goes on to its start popup, and the unlock has to get that far before
        // rubies, save and keys are compared.
        if (opens) host.UntilPopup<LockerLevelStart>();
        Assert.That((Rubies, IsUnlockedInSave(), Friends.ListFriendsKeys().Count), Is.EqualTo((rubiesLeft, opens, opens ? 0 : 3)));
    }

    [Test]
    public void One_met_requirement_opens_the_level_and_takes_nothing()
    {
        Wealth.Set(WealthType.RUBIES, 60);
        // Either requirement is enough: 60 rubies meet the 50, while the 99 stars are not met and
        // their row offers no unlock. The 50 is a threshold and not a price, so 60 rubies are
        // still there at the end.
        var popup = Press<LevelUnlockPopup>(SampleLevels.Lock(new LevelRequirements { ruby = 50, stars = 99 }));
        Assert.That((popup.buttonStars!.StarsButton!.Owner.Active, popup.buttonStars.UnlockButton!.Owner.Active),
            Is.EqualTo((true, false)));
        host.Input.Tap(popup.buttonRuby!.UnlockButton!);
        host.UntilPopup<LockerLevelStart>();
        Assert.That((Rubies, IsUnlockedInSave()), Is.EqualTo((60, true)));
    }

    [Test]
    public void A_key_that_arrives_under_the_players_eyes_opens_the_way()
    {
        var locker = SampleLevels.Lock(new LevelRequirements { keys = 4 });
        SampleLevels.SendKeys(locker, 3);
        var keys = Press<LevelUnlockPopup>(locker).buttonKeys!;
        // The fourth key comes while the popup is open, so the popup has to take notice without a
        // new Press.
        SampleLevels.SendKeys(locker, 1);
        host.Run(2);
        Assert.That(keys.keyAmount!.Text, Is.EqualTo("Keys: 4 of 4"));
        host.Input.Tap(keys.UnlockButton!);
        host.UntilPopup<LockerLevelStart>();
    }

    [Test]
    public void A_wait_that_ends_under_the_players_eyes_frees_its_button()
    {
        var locker = SampleLevels.Lock(new LevelRequirements { hours = 1 });
        // The wait counts from the completion of the level before. An hour has 3600 seconds, so
        // 3595 leave 5: the button is still disabled when Press returns, and enabled within the
        // limit given to Until.
        ProgressLogic.GetLevelProgress(SampleLevels.Shown, locker.levelParameters!.index - 1)!.completionTime = Utils.GetUnixTime() - 3595;
        var button = Press<LevelUnlockPopup>(locker).buttonTime!.UnlockButton!;
        Assert.That((button.Owner.Active, button.IsEnabled), Is.EqualTo((true, false)));
        host.Until(() => button.IsEnabled, 600);
        host.Input.Tap(button);
        host.UntilPopup<LockerLevelStart>();
    }

    [Test]
    public void With_all_keys_three_senders_are_named_and_the_unlock_is_saved()
    {
        var locker = SampleLevels.Lock(new LevelRequirements { keys = 4 });
        SampleLevels.SendKeys(locker, 4);
        var popup = Press<LevelUnlockFitsPopup>(locker);
        Assert.That(popup.friendScores.Select(row => row.friendbutton!.friendInfo!.name),
            Is.EqualTo(new[] { "Pipwick", "Nimmi", "Torvek" }));
        host.Input.Tap(popup.unlockButton);
        host.UntilPopup<LockerLevelStart>();
        Assert.That((IsUnlockedInSave(), Friends.ListFriendsKeys().Count), Is.EqualTo((true, 0)));
    }

    [Test]
    public void A_bonus_level_takes_its_stars_once_and_saves_them_with_the_unlock()
    {
        var popup = Press<PopupBonusUnlockFits>(SampleLevels.AddBonusLevels().ForStars);
        int stars = ProgressLogic.GetSpendableStars();
        host.Input.Tap(popup.unlockButton);
        // Asks for the unlock again right after the tap. Were it carried out twice, 40 stars would
        // be gone instead of 20, or a second popup would be open.
        popup.UnlockAndClose();
        var start = host.UntilPopup<PopupBonusStart>();
        host.Run(70);
        Assert.That((IsUnlockedInSave(), ProgressLogic.GetSpendableStars(), IngamePopupGeneral.GetVisiblePopupCount()),
            Is.EqualTo((true, stars - 20, 1)));
        host.Input.Tap(start.PlayButton!);
        host.UntilScene("Game");
        Assert.That(The.levelAbstract!.levelParameters, Is.SameAs(level.levelParameters));
    }

    [Test]
    public void A_closed_bonus_level_cannot_be_started_by_the_Return_key()
    {
        var popup = Press<PopupBonusUnavailable>(SampleLevels.AddBonusLevels().Closed);
        host.Input.Key(Key.Return);
        host.Run(5);
        Assert.That((popup.StarAmountTxt!.Text, PreloadScreen.IsShown()), Is.EqualTo(("51 / 70", false)));
    }

    [Test]
    public void News_of_a_bonus_level_that_costs_stars_leads_to_paying_them()
    {
        BonusUnlockedPopup.ShowPopup(SampleLevels.AddBonusLevels().ForStars);
        var news = host.UntilPopup<BonusUnlockedPopup>();
        host.Run(70);
        host.Input.Tap(news.AutoFocusButton!);
        host.UntilPopup<PopupBonusUnlockFits>();
    }

    [TestCase(true, 5), TestCase(false, 0)]
    public void A_video_watched_to_its_end_gives_the_bonus_prize_again(bool toItsEnd, int gain)
    {
        PopupSamples.Find("BonusPassed")!();
        var button = host.UntilPopup<PopupBonusPassed>().DoubleRewardButton!;
        host.Run(150);
        // Read after the popup has run for a while, so the difference at the end is what came from
        // the tap on.
        int before = Rubies;
        host.Input.Tap(button);
        // After 450 steps the video is over and is left by Done; after 30 it still runs and is
        // left by Close. The paid prize takes the button away, while a video broken off leaves it
        // for another try.
        host.Run(toItsEnd ? 450 : 30);
        host.Input.Tap(Stage.FindActive("Night")!.Parent!.AllInChildren<Button>().Find(way => way.Name == (toItsEnd ? "Done" : "Close"))!);
        host.Run(3);
        Assert.That((Rubies - before, button.Owner.Active), Is.EqualTo((gain, !toItsEnd)));
    }

    [Test]
    public void A_place_for_sale_takes_stars_and_rubies_for_the_rest()
    {
        PopupSamples.Find("PlaceForSale")!();
        // Of these 20 rubies 4 remain, so 16 make up for the stars that are lacking.
        Wealth.Set(WealthType.RUBIES, 20);
        host.Input.Tap(host.UntilPopup<CampaignUnlockPopup>().buyForStarsWidget!.buyCampaignButton!);
        Assert.That((ProgressLogic.IsCampaignUnlocked(Campaign.FourthCampaign), Rubies), Is.EqualTo((true, 4)));
    }
}
