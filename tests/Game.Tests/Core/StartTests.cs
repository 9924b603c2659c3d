using Mirelglow;

namespace Game.Tests.Core;

public class StartTests
{
    [Test]
    public void A_new_player_comes_from_the_loader_through_the_menu_to_the_first_level()
    {
        using var host = Host.Headless(scene: "Loader");
        Assert.That(The.gameKind, Is.EqualTo(GameKind.Dev));
        host.Until(() => Stage.ActiveName == "Menu");
        host.Run(2);
        Assert.That((The.gameKind, The.progress != null, AllLevels.levelsFilled), Is.EqualTo((GameKind.Campaign, true, true)));
        host.Input.Tap(Stage.FindActive("Play")!);
        host.Until(() => IngamePopupGeneral.GetLastVisiblePopup() is DifficultySelectorPopup { disableCollider.Active: false });
        host.Input.Tap(((DifficultySelectorPopup)IngamePopupGeneral.GetLastVisiblePopup()!).PlayButton!);
        host.Run(2);
        Assert.That((The.nextLevel!.levelParameters!.indexTotal, PreloadScreen.sceneToLoadIndex), Is.EqualTo((1, (int)Scenes.Game)));
    }

    [Test]
    public void The_purchase_notice_comes_until_it_was_read()
    {
        using var host = Host.Headless();
        var loader = new SceneObject("Loader", new SceneObject("Interface").Add<UiRoot>().Owner).Add<LoaderLogic>();
        loader.advPermissionCheckPopup = new SceneObject("Notice") { Active = false };
        loader.AdvertisingPermissionCheck();
        Assert.That(loader.advPermissionCheckPopup.Active);
        loader.AdvertisingPermissionProceedButton();
        loader.AdvertisingPermissionCheck();
        Assert.That(loader.advPermissionCheckPopup.Active, Is.False);
    }
}
