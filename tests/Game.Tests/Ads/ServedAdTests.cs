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
        VideoAdsPlace[] places = [VideoAdsPlace.WorldMapAndShop, VideoAdsPlace.BeforeLose, VideoAdsPlace.LoseLevelButton, VideoAdsPlace.DoubleReward];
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

    [Test]
    public void A_server_that_names_its_games_puts_their_button_on_the_menu()
    {
        using var server = new RealServer(catalogue: """
            <houseAds><game package="a" name="Bits &amp; Bobs" link="https://games.example/" icon="a.png" /></houseAds>
            <configuration>{"moreGamesUrl": "ads/moregames.php"}</configuration>
            """);
        using var player = server.NewDevice(isRealGame: true);
        Pass(2);
        player.Host.Input.Tap(Stage.First<MoreGamesButton>()!.Owner);
        Pass(1);
        Assert.That(MoreGamesManager.Instance.Portrait.FirstItem.NameField.Text, Is.EqualTo("Bits & Bobs"));
    }
}
