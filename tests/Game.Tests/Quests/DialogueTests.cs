using static Mirelglow.Tests.Guiding;

namespace Mirelglow.Tests;

public class DialogueTests
{
    [Test] public void Each_tap_brings_a_line_and_each_new_speaker_takes_the_other_side()
    {
        using var host = Travel.Open("Map2", reached: 4);
        int finished = 0;
        CharacterQuoteRecord[] lines = [Mirel, Rodivav, Rodivav, Mom];
        DialoguePopup.Say(() => finished++, lines);
        var popup = host.UntilPopup<DialoguePopup>();
        foreach (var (line, isLeft) in lines.Zip([true, false, false, true]))
        {
            var portrait = (Portrait)popup.uiImage!;
            Assert.That((popup.uiDescription!.Text, portrait.body.Sprite!.Name, portrait.Owner.LocalPosition.X < 0, finished),
                Is.EqualTo((Localization.Get(line.quoteId), line.charId.ToString().ToLowerInvariant(), isLeft, 0)));
            Assert.That(Storytelling.IsRunning && !IsInterfaceShown);
            host.TapAnywhere();
        }
        host.Until(() => IsInterfaceShown);
        Assert.That((finished, Storytelling.IsRunning), Is.EqualTo((1, false)));
    }

    [TestCase("skip"), TestCase("escape"), TestCase("next"), TestCase("all")]
    public void However_madly_it_is_pressed_the_story_goes_on_once(string way)
    {
        using var host = Travel.Open("Map2", reached: 4);
        var order = new List<int>();
        DialoguePopup.Say(() =>
        {
            order.Add(1);
            DialoguePopup.Say(() => order.Add(3), Mom, Mirel);
        }, Mirel, Rodivav);
        DialoguePopup.Say(() => order.Add(2), Rodivav, Mirel);
        for (int i = 0; i < 300 && Storytelling.IsRunning; i++)
        {
            var popup = Travel.TopPopup<DialoguePopup>();
            if (way is "escape" or "all") host.Input.Back();
            if (way is "all") host.Resize(i % 2 == 0 ? 1280 : 409, 728);
            if (way is not "escape" && popup != null)
            {
                var at = HostInput.PlaceOf(way == "skip" ? popup.button2! : popup.button1!);
                host.Input.Tap(at.X, at.Y);
            }
            host.Run();
        }
        Assert.That(order, Is.EqualTo(new[] { 1, 2, 3 }));
    }

    [Test] public void A_long_press_on_the_next_button_counts_once()
    {
        using var host = Travel.Open("Map2", reached: 4);
        DialoguePopup.Say(null, Mirel, Rodivav, Mom);
        var popup = host.UntilPopup<DialoguePopup>();
        var at = HostInput.PlaceOf(popup.button1!);
        host.Input.Press(at.X, at.Y);
        host.Run(60);
        host.Input.Release();
        host.Run(60);
        Assert.That(popup.CurrentReplica, Is.EqualTo(Rodivav));
    }

    [Test] public void A_click_too_many_opens_nothing_behind_it()
    {
        using var host = Travel.Open("Map2", reached: 4);
        DialoguePopup.Say(null, Mirel);
        var at = HostInput.PlaceOf(host.UntilPopup<DialoguePopup>().button1!);
        while (Storytelling.IsRunning || WorldMapLogic.instance!.Owner.Get<Panel>()!.Alpha < 0.9f)
        {
            host.Input.Tap(at.X, at.Y);
            host.Run(2);
        }
        host.Run(30);
        Assert.That(Travel.TopPopup<IngamePopupGeneral>()?.GetType().Name, Is.Null);
    }

    [Test] public void What_is_missing_is_left_out()
    {
        using var host = Travel.Open("Map2", reached: 4);
        int finished = 0;
        var lost = Mirel with { quoteId = "SayMap0_Nobody" };
        DialoguePopup.Say(() => finished++);
        DialoguePopup.Say(() => finished++, lost, null, Mirel);
        Assert.That((finished, IngamePopupGeneral.PopupsShown()), Is.EqualTo((2, false)));

        DialoguePopup.Say(() => finished++, lost, new(CharacterKind.Haskun, "Filled in already.", Face.Sad));
        var popup = host.UntilPopup<DialoguePopup>();
        Assert.That((popup.uiDescription!.Text, popup.button2!.Owner.Active), Is.EqualTo(("Filled in already.", false)));
        host.TapAnywhere();
        Assert.That(finished, Is.EqualTo(3));
    }

    [Test] public void One_that_still_waits_stays_behind_with_its_map()
    {
        using var host = Travel.Open("Map2", reached: 4);
        QuestListPopup.ShowPopup(onClose: null);
        DialoguePopup.Say(null, Mirel);
        Stage.LoadScene("Menu");
        host.Run(5);
        IngamePopupQueue.RunPopupQueue();
        Assert.That(Storytelling.IsRunning, Is.False);
    }

    [Test] public void The_interface_comes_back_when_news_follow_the_story_at_once()
    {
        using var host = Travel.Open("Map2", reached: 4);
        DialoguePopup.Say(null, Mirel);
        host.UntilPopup<DialoguePopup>();
        IngamePopupQueue.AddPopupQueue(static () => ConfirmPopup.ShowPopup("A friend has sent a life.", null));
        host.TapAnywhere();
        host.UntilPopup<ConfirmPopup>().Close();
        host.Until(() => IsInterfaceShown);
    }

    [Test] public void One_that_was_left_behind_does_not_hold_up_the_next()
    {
        using var host = Travel.Open("Map2", reached: 4);
        QuestListPopup.ShowPopup(onClose: null);
        DialoguePopup.Say(null, Mirel);
        Stage.LoadScene("Map3");
        host.Run(5);
        DialoguePopup.Say(null, Rodivav);
        Assert.That(host.UntilPopup<DialoguePopup>().CurrentReplica, Is.EqualTo(Rodivav));
    }

    [Test] public void Everybody_has_a_picture()
    {
        using var host = Travel.Open("Map2", reached: 4);
        Assert.That(Enum.GetValues<CharacterKind>()
            .Where(static kind => GamePrefabsCitybuilder.instance!.GetImageForCharacter(kind, Face.None) == null),
            Is.EqualTo(new[] { CharacterKind.None }));
    }

    [Test] public void A_speaker_blinks_and_makes_no_garbage()
    {
        using var host = Travel.Open("Map2", reached: 4);
        DialoguePopup.Say(null, Mirel, Rodivav);
        var portrait = (Portrait)host.UntilPopup<DialoguePopup>().uiImage!;
        host.Until(() => portrait.eyelids.Alpha == 1);
        host.Until(() => portrait.eyelids.Alpha == 0, frames: 10);
        Assert.That(host.BytesAtRest(), Is.Zero);
    }
}
