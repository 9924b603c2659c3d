namespace Mirelglow.Tests;

public class MailBubbleTests
{
    [TestCase("TopRight/Post/Mail", typeof(MailBoxPopup))] [TestCase("Dock/Play", typeof(DifficultySelectorPopup))]
    public void The_next_press_closes_it_and_does_its_own_work(string pressed, Type opens)
    {
        using var host = Travel.Open("Map2", reached: 8);
        var bubble = WorldMapLogic.instance!.mailTutorialBubble!;
        bubble.StartAnimation();
        host.Run(30);
        Assert.That(bubble.Owner.Active);
        var at = HostInput.PlaceOf(WorldMapLogic.instance.Owner.Child(pressed)!);
        host.Input.Tap(at.X, at.Y);
        Assert.That((host.UntilPopup<IngamePopupGeneral>().GetType(), bubble.Owner.Active), Is.EqualTo((opens, false)));
    }
}
