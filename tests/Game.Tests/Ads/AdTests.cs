namespace Mirelglow.Tests;

/// <summary>Where and how often advertisements are shown, and what the player gets for them.</summary>
public class AdTests
{
    Host host;
    readonly List<bool> ends = [];

    static TestAdNetwork Network => (TestAdNetwork)DeviceServices.Current.Ads;

    [SetUp]
    public void Start()
    {
        host = Host.Headless();
        ends.Clear();
    }

    [TearDown] public void End() => host.Dispose();

    static VideoAdEvent Set(VideoAdsPlace place, Action<VideoAdEvent>? change = null)
    {
        var config = new VideoAdEvent { id = 7, place = place.ToString(), startTo = long.MaxValue, rewardAmount = 2 };
        change?.Invoke(config);
        EngineAdManager.SetConfig(place.ToString(), config);
        return config;
    }

    bool Show(VideoAdsPlace place)
    {
        EngineAdManager.ShowAdWhenReady(place, ends.Add);
        return ends[^1];
    }

    static void Wait(Host host, TimeSpan time) => host.SetUtc(Clock.UtcNow + time);

    [Test]
    public void Places_without_a_reward_wait_first_and_all_wait_between_two()
    {
        Assert.That(EngineAdManager.IsReady(VideoAdsPlace.WinLevelAuto), Is.EqualTo(AdsStatus.Hide));
        Set(VideoAdsPlace.WinLevelAuto, config => config.cooldownSeconds = 60);
        Set(VideoAdsPlace.DoubleReward, config => config.cooldownSeconds = 60);
        Assert.That((EngineAdManager.IsReady(VideoAdsPlace.WinLevelAuto), EngineAdManager.TimeLeft(VideoAdsPlace.WinLevelAuto)),
            Is.EqualTo((AdsStatus.ShowWithTimer, 60)));
        Assert.That((Show(VideoAdsPlace.DoubleReward), Show(VideoAdsPlace.DoubleReward)), Is.EqualTo((true, false)));
        Wait(host, TimeSpan.FromSeconds(60));
        Assert.That((Show(VideoAdsPlace.WinLevelAuto), Show(VideoAdsPlace.DoubleReward)), Is.EqualTo((true, true)));
    }

    [Test]
    public void A_video_for_nothing_is_never_offered()
    {
        Set(VideoAdsPlace.DoubleReward);
        var offer = new SceneObject().Add<VideoRewardButton>();
        offer.place = VideoAdsPlace.DoubleReward;
        offer.SyncVisibility();
        Assert.That(offer.Owner.Active);
        offer.SetRewardAmount(0);
        offer.SyncVisibility();
        Assert.That(offer.Owner.Active, Is.False);
    }

    [Test]
    public void An_offer_that_has_gone_with_its_popup_hears_of_no_more_videos()
    {
        var offer = new SceneObject().Add<VideoRewardButton>();
        offer.place = VideoAdsPlace.DoubleReward;
        Entity.DestroyNow(offer.Owner);
        Set(VideoAdsPlace.DoubleReward);
        Assert.DoesNotThrow(VideoAdButton.VideoStateChange);
    }

    [Test]
    public void Only_every_second_chance_is_used_and_asking_is_no_chance()
    {
        Set(VideoAdsPlace.AfterWinLevelAuto, config => config.showPeriod = 2);
        for (int i = 0; i < 3; i++) Assert.That(EngineAdManager.IsReady(VideoAdsPlace.AfterWinLevelAuto), Is.EqualTo(AdsStatus.ShowWithTimer));
        for (int i = 0; i < 4; i++) Show(VideoAdsPlace.AfterWinLevelAuto);
        Assert.That(ends, Is.EqualTo(new[] { false, true, false, true }));
    }

    [Test]
    public void Each_board_gives_one_chance_and_each_day_three()
    {
        Set(VideoAdsPlace.BeforeLose, config => (config.limitAtOnce, config.limitPerDay) = (1, 3));
        for (int board = 0; board < 4; board++)
        {
            EngineAdManager.OnGameStart();
            Assert.That((Show(VideoAdsPlace.BeforeLose), Show(VideoAdsPlace.BeforeLose)), Is.EqualTo((board < 3, false)));
        }
        Assert.That(EngineAdManager.TimeLeft(VideoAdsPlace.BeforeLose), Is.GreaterThan(0));
        Wait(host, TimeSpan.FromDays(2));
        EngineAdManager.OnGameStart();
        Assert.That(Show(VideoAdsPlace.BeforeLose), Is.True);
    }

    [TestCase("America/Los_Angeles")] [TestCase("Asia/Tokyo")] [Platform(Exclude = "Win"), NonParallelizable]
    public void The_limit_of_a_day_holds_at_every_hour_and_in_every_zone(string zone)
    {
        using var place = new Zone(zone);
        Set(VideoAdsPlace.DoubleReward, config => config.limitPerDay = 1);
        for (int hour = 0; hour < 24; hour++)
        {
            Assert.That((Show(VideoAdsPlace.DoubleReward), Show(VideoAdsPlace.DoubleReward)), Is.EqualTo((true, false)), $"at {Clock.UtcNow}");
            Wait(host, TimeSpan.FromHours(49));
        }
    }

    [Test]
    public void The_first_configuration_of_a_source_counts_until_all_are_cleared()
    {
        Set(VideoAdsPlace.DoubleReward);
        Set(VideoAdsPlace.DoubleReward, config => config.rewardAmount = 9);
        Set(VideoAdsPlace.SkipLevel, config => config.adType = AdType.AdMobAds);
        Assert.That((EngineAdManager.GetRewardAmount(VideoAdsPlace.DoubleReward), EngineAdManager.GetRewardAmount(VideoAdsPlace.SkipLevel)),
            Is.EqualTo((2, -1)));
        EngineAdManager.ClearConfigs();
        Set(VideoAdsPlace.DoubleReward, config => config.rewardAmount = 9);
        Assert.That(EngineAdManager.GetRewardAmount(VideoAdsPlace.DoubleReward), Is.EqualTo(9));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void A_video_pauses_all_sound_and_counts_only_when_it_was_watched(bool toItsEnd)
    {
        Set(VideoAdsPlace.DoubleReward, config => (config.adType, config.cooldownSeconds, config.limitAtOnce) = (AdType.IronSource, 60, 1));
        var offer = new SceneObject().Add<VideoRewardButton>();
        offer.place = VideoAdsPlace.DoubleReward;
        offer.SyncVisibility();
        offer.onFinished += ends.Add;
        offer.OnClick();
        host.Run(frames: toItsEnd ? 450 : 30);
        Assert.That((Audio.IsPaused, ends.Count), Is.EqualTo((true, 0)));
        host.Input.Tap(Stage.FindActive(toItsEnd ? "Done" : "Close")!);
        host.Run(frames: 3);
        Assert.That((Audio.IsPaused, ends.Single()), Is.EqualTo((false, toItsEnd)));
        Assert.That(EngineAdManager.IsReady(VideoAdsPlace.DoubleReward),
            Is.EqualTo(toItsEnd ? AdsStatus.ShowWithTimer : AdsStatus.ShowReady));
        Assert.That(offer.Owner.Active, Is.Not.EqualTo(toItsEnd), "Who has closed it early may try again.");
    }

    [Test]
    public void The_network_is_told_the_first_age_and_a_hidden_video_does_not_run()
    {
        Set(VideoAdsPlace.DoubleReward, config => config.adType = AdType.IronSource);
        EngineAdManager.SetAge(12);
        EngineAdManager.SetAge(30);
        Assert.That(Network.Age, Is.EqualTo(12));

        EngineAdManager.ShowAd(VideoAdsPlace.DoubleReward, ends.Add);
        host.Run();
        host.Pause(true);
        host.Run(frames: 600);
        host.Pause(false);
        host.Run(frames: 3);
        Assert.That(Stage.FindActive("Done"), Is.Null);
    }

    [Test]
    public void Without_an_advertisement_the_game_goes_on_and_no_chance_is_counted()
    {
        var config = Set(VideoAdsPlace.DoubleReward, config => config.adType = AdType.IronSource);
        Network.HasVideo = false;
        Assert.That((EngineAdManager.IsReady(VideoAdsPlace.DoubleReward), Show(VideoAdsPlace.DoubleReward), config.timesShown),
            Is.EqualTo((AdsStatus.ShowDisabled, false, 0)));
    }

    [Test]
    public void Every_second_chance_is_one_for_a_full_screen_advertisement() =>
        Assert.That(Enumerable.Range(0, 4).Select(_ => TarvikHelper.NeedShowFullscreenAd()).ToList(), Is.EqualTo(new[] { false, true, false, true }));

    [Test]
    public void A_video_button_offers_counts_down_or_hides()
    {
        var button = new SceneObject("Video").Add<VideoRewardButton>();
        button.place = VideoAdsPlace.DoubleReward;
        button.SyncVisibility();
        Assert.That(button.Owner.Active, Is.False);
        Set(VideoAdsPlace.DoubleReward, config => config.cooldownSeconds = 60);
        Assert.That(button.Owner.Active, "it hears of the new configuration");
        button.onFinished += ends.Add;
        button.OnClick();
        Assert.That((ends.Single(), button.Owner.Active), Is.EqualTo((true, false)));
        button.SyncVisibility();
        button.OnClick();
        Assert.That((ends.Count, button.Owner.Active), Is.EqualTo((1, true)), "shown while it waits, but a press does nothing");
    }

    [Test]
    public void A_configuration_survives_its_text_and_an_overlay_changes_only_what_it_names()
    {
        var config = new VideoAdEvent
        {
            place = "GiftBox", adType = AdType.IronSource, rewardType = RewardType.BOOSTER, rewardName = "AddMoves", cooldownSeconds = 5,
        };
        Assert.That(new VideoAdEvent().Serialize(), Does.Contain("VideoAdEvent").And.Not.Contain("place"));
        config.DeserializeJsonAppend(JsonObject.Parse("{\"cooldownSeconds\":9,\"args\":1}"));
        var back = VideoAdEvent.Deserialize(config.Serialize())!;
        Assert.That((back.place, back.adType, back.rewardType, back.rewardName, back.cooldownSeconds),
            Is.EqualTo(("GiftBox", AdType.IronSource, RewardType.BOOSTER, "AddMoves", 9)));
    }
}
