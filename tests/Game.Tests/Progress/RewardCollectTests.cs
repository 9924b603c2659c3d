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
        host.Run(50);
        host.Until(() => popup.IsDestroyed, frames: 300);
    }
}
