using static Mirelglow.Tests.Online;

namespace Mirelglow.Tests;

/// <summary>Which advertisements a player meets, by what the server says.</summary>
public class ServedAdTests
{
    [Test]
    public void Our_catalogue_offers_videos_and_nothing_unasked()
    {
        using var server = new RealServer();
        using var player = server.NewDevice();
        Pass(2);
        VideoAdsPlace[] places =
            [VideoAdsPlace.WorldMapAndShop, VideoAdsPlace.BeforeLose, VideoAdsPlace.LoseLevelButton, VideoAdsPlace.DoubleReward];
        Assert.That(places.Select(place => EngineAdManager.IsReady(place)), Is.All.EqualTo(AdsStatus.ShowReady));
        Assert.That((TarvikHelper.ShowMoreGames(), HouseAdsManager.HasServer), Is.EqualTo((false, false)));

        player.Host.Transfers.Reach = Reach.Yes;
        EngineAdManager.TryPreloadAd([VideoAdsPlace.WinLevelAuto]);
        foreach (bool isTested in (bool[])[false, true])
        {
            GlobalSetup.testAds = isTested;
            LevelAds.ShowThen(VideoAdsPlace.WinLevelAuto, static () => { });
            Pass(1);
            Assert.That(DeviceServices.Current.Ads.IsShowing, Is.EqualTo(isTested));
        }
    }

    static void Watch(Host host, Button button)
    {
        host.Input.Tap(button);
        host.Until(static () => Stage.FindActive("Done") != null, 600);
        host.Input.Back();
        host.Run(60);
    }

    [Test]
    public void The_inn_pays_five_videos_a_day_also_over_restarts()
    {
        using var server = new RealServer(hasDevicesClock: true);
        using var player = server.NewDevice(isRealGame: true);
        Pass(2);
        int before = Wealth.Get(WealthType.RUBIES), watched = 0;
        for (int visit = 0; visit < 6; visit++)
        {
            var host = player.Host;
            BuildingVideoAds.ShowPopup(0, null);
            if (host.UntilPopup<BuildingVideoAds>().SecondButton is { Owner.Active: true } watch)
            {
                Watch(host, watch);
                watched++;
            }
            Assert.That((Wealth.Get(WealthType.RUBIES) - before, Audio.IsPaused), Is.EqualTo((5 * watched, false)));
            player.Restart(away: TimeSpan.FromMinutes(11));
            Pass(2);
        }
        Assert.That(watched, Is.EqualTo(5));
    }

    [Test]
    public void After_twenty_losses_a_video_opens_the_next_level_once_a_day()
    {
        using var server = new RealServer();
        using var player = server.NewDevice(isRealGame: true);
        Pass(2);
        PopupSamples.Find("LevelStartToSkipForVideo")!();
        var start = player.Host.UntilPopup<DifficultySelectorPopup>();
        int furthest = ProgressLogic.GetMaxUnlockedLevelAndCampaign()!.GetTotalIndex(), rubies = Wealth.Get(WealthType.RUBIES);
        Watch(player.Host, start.SkipLevelButton!);
        Assert.That((ProgressLogic.GetMaxUnlockedLevelAndCampaign()!.GetTotalIndex(), Wealth.Get(WealthType.RUBIES),
            EngineAdManager.IsReady(VideoAdsPlace.SkipLevel)),
            Is.EqualTo((furthest + 1, rubies, AdsStatus.ShowWithTimer)));
    }

    [Test]
    public void A_server_that_names_its_games_puts_their_button_and_a_banner_on_the_first_menu()
    {
        using var server = new RealServer(catalogue: """
            <houseAds><game package="a" name="Bits &amp; Bobs" link="https://games.example/" icon="a.png" /></houseAds>
            <configuration>{"moreGamesUrl": "ads/moregames.php", "houseAdsSmallUrl": "ads/smallbanner.php"}</configuration>
            """);
        using var player = server.NewDevice(isRealGame: true, static () => Host.Current.Transfers.Reach = Reach.Yes);
        Pass(2);
        Assert.That(Stage.First<HouseAdNew>(), Is.Not.Null);
        player.Host.Input.Tap(Stage.First<MoreGamesButton>()!.Owner);
        Pass(1);
        Assert.That(MoreGamesManager.Instance.Portrait.FirstItem.NameField.Text, Is.EqualTo("Bits & Bobs"));
    }
}
