using System.Numerics;

namespace Mirelglow.Tests;

public class RewardCollectTests
{
    [Test]
    public void The_chest_opens_at_a_tap_and_the_popup_goes_by_itself()
    {
        using var player = new Player();
        var host = player.Host;
        host.Stage.Load("Popups");
        host.Run(2);
        var popup = CustomContentPopup.ShowPopup(CustomPopupTab.Tab3, 0, null, instant: true)!;
        var page = popup.GetTab(CustomPopupTab.Tab3)!.Get<RewardCollectPopup>()!;
        page.Sync(GuiBase.GetPopupParent()!.Position, "BoosterMega", 3, useLootboxAnimation: true);
        Assert.That((page.icon.Active, page.countLabel!.Text), Is.EqualTo((false, "+3")));

        host.Until(() => page.tapToContinue!.Owner.Active, frames: 120);
        host.Input.Tap(popup.Owner.Child("Shade")!);
        host.Until(() => page.icon.Active, frames: 180);
        Assert.That((page.objectBeforeActivate!.Active, page.objectAfterActivate!.Active), Is.EqualTo((false, true)));
        host.Run(50);
        host.Until(() => popup.IsDestroyed, frames: 300);
    }

    [TestCase(false, "icon-ruby")] [TestCase(true, "icon-gold-big")]
    public void A_picture_by_name_flies_through_the_middle_to_its_counter(bool isThingOfMap, string onFirstIcon)
    {
        using var player = new Player();
        var host = player.Host;
        host.Stage.Load("Popups");
        host.Run(2);
        var finds = new SceneObject("Village").Add<GamePrefabsCitybuilder>().finds = new SceneObject("Finds").Add<Finds>();
        if (isThingOfMap) finds.mapItems.Add(new ItemImageEntry { image = Assets.Load<Sprite>("icon-ruby") });
        var popup = CustomContentPopup.ShowPopup(CustomPopupTab.Tab3, 0, null, instant: true)!;
        var page = popup.GetTab(CustomPopupTab.Tab3)!.Get<RewardCollectPopup>()!;
        page.icon2 = new SceneObject("Thing", page.Owner).Add<Sprite2DWidget>().Owner;
        var counter = new SceneObject("Counter", GuiBase.GetPopupParent()) { LocalPosition = new Vector3(200, 500, 0) };

        page.Sync("icon-ruby", 4, counter.Position, Vector2.Zero, Vector2.One, counter, speed: 0.5f, speed2: 0.5f, delay: 0, curve: null);
        var flying = isThingOfMap ? page.icon2 : page.icon;
        host.Run(60);
        Assert.That(
            (page.icon.Active, page.icon2.Active, page.icon.Get<SpriteWidget>()!.SpriteName, page.countLabel!.Text, flying.LocalPosition),
            Is.EqualTo((!isThingOfMap, isThingOfMap, onFirstIcon, "+4", Vector3.Zero)));
        host.Until(() => flying.LocalPosition.Y > 450, frames: 120);
        host.Until(() => popup.IsDestroyed, frames: 120);
    }
}
