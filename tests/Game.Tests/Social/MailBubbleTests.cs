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

    [Test]
    public void It_takes_no_press_that_was_on_its_way_to_the_map()
    {
        using var host = Travel.Open("Map2", reached: 8);
        var play = WorldMapLogic.instance!.PlayButton!;
        object? target = Glow.Ui.ObjectAt(HostInput.PlaceOf(play));
        WorldMapLogic.instance.mailTutorialBubble!.StartAnimation();
        host.Run(5);
        Assert.That(Glow.Ui.ObjectAt(HostInput.PlaceOf(play)), Is.SameAs(target).And.Not.Null);
        host.Run(60);
        Assert.That(Glow.Ui.ObjectAt(HostInput.PlaceOf(play)), Is.Not.SameAs(target), "from now on a tap anywhere closes it");
    }
}
