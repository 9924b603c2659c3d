namespace Mirelglow.Tests;

public class MailBubbleTests
{
    [Test]
    public void A_tap_on_the_mailbox_that_it_points_at_opens_the_mail()
    {
        using var host = Travel.Open("Map2", reached: 8);
        var bubble = WorldMapLogic.instance!.mailTutorialBubble!;
        bubble.StartAnimation();
        host.Run(2);
        var at = HostInput.PlaceOf(WorldMapLogic.instance.Owner.Child("TopRight/Post/Mail")!);
        host.Input.Tap(at.X, at.Y);
        host.UntilPopup<MailBoxPopup>();
        Assert.That(bubble.Owner.Active, Is.False);
    }
}
