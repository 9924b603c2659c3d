namespace Mirelglow.Tests;

public class PopupTests : PopupSceneTest
{
    const int Motion = 30;                                             // frames that any popup needs to come or go

    static ConfirmPopup Ask(string text = "Well?", Action? onClose = null)
    {
        ConfirmPopup.ShowPopup(text, onClose);
        return Travel.TopPopup<ConfirmPopup>();
    }

    static IEnumerable<TestCaseData> Samples() =>
        PopupSamples.All.Select(sample =>
            new TestCaseData(sample.Popup, sample.Show).SetName($"{sample.Popup.Name}, {sample.Name}, comes and goes"));

    [TestCaseSource(nameof(Samples))]
    public void Every_popup_comes_and_goes(Type popup, Action show)
    {
        show();
        var shown = IngamePopupGeneral.GetLastVisiblePopup();
        Assert.That(shown, Is.TypeOf(popup));
        host.Run(Motion);
        Assert.That((shown!.IsActiveForMove(), shown.disableCollider!.Active), Is.EqualTo((true, false)), "open, and its buttons free");
        Assert.That(shown.GetIntegrityCheckError(), Is.Null);
        shown.Close();
        host.Run(2 * Motion);
        Assert.That((shown.IsDestroyed, IngamePopupGeneral.GetAllPopupCount(), GlobalLogic.IsPaused()), Is.EqualTo((true, 0, false)));
    }

    [Test]
    public void Every_popup_has_a_sample() => Assert.That(PopupSamples.Missing, Is.Empty);

    [Test]
    public void The_list_has_the_popups_that_every_map_needs() =>
        Assert.That(Assets.Load<PopupManager>("popups/All")!.GetIntegrityCheckError(), Does.Not.Contain("not found"));

    [Test]
    public void A_popup_shows_in_the_frame_after_the_press()
    {
        var popup = Ask();
        host.Run(2);
        Assert.That(popup.mainUIPanel!.Alpha, Is.GreaterThan(0));
        Assert.That(Ui.ObjectAt(new(360, 900)), Is.EqualTo(popup.disableCollider), "and nothing below it can be pressed");
    }

    [Test]
    public void A_popup_that_comes_by_itself_takes_no_press_that_was_meant_for_something_else()
    {
        var popup = Ask();
        for (int frame = 0; frame < 20; frame += 4)
        {
            host.Input.Back();
            host.Input.Tap(HostInput.PlaceOf(popup.GetAutoFocusButton()!).X, HostInput.PlaceOf(popup.GetAutoFocusButton()!).Y);
        }
        Assert.That(popup.popupShown);
        host.Run(Motion);
        host.Input.Back();
        Assert.That(popup.popupShown, Is.False);
    }

    [Test]
    public void A_covered_popup_recedes_and_comes_back()
    {
        var (lower, upper) = (Ask(), Ask());
        host.Run(Motion);
        Assert.That((lower.mainUIPanel!.Alpha, upper.mainUIPanel!.Alpha), Is.EqualTo((0f, 1f)));
        upper.Close();
        host.Run(Motion);
        Assert.That(lower.mainUIPanel.Alpha, Is.EqualTo(1));
    }

    [Test]
    public void The_scene_stays_dark_between_popups_that_follow_each_other()
    {
        var first = Ask(onClose: () => Ask());
        host.Run(2 * Motion);
        float dark = Darkness(), blur = Camera.Main!.Blur;
        first.Close();
        for (int frame = 0; frame < 3 * Motion; frame++)
        {
            host.Run();
            Assert.That((Darkness(), Camera.Main.Blur), Is.EqualTo((dark, blur)).Within(0.03f), $"frame {frame}");
        }
        Travel.TopPopup<ConfirmPopup>().Close();
        host.Run(Motion);
        Assert.That((Darkness(), Camera.Main.Blur), Is.EqualTo((0f, 0f)));

        static float Darkness() => 1 - Stage.FindAll<ColorWidget>().Aggregate(1f, (clear, shade) => clear * (1 - shade.FinalAlpha));
    }

    [Test]
    public void A_page_that_does_not_exist_opens_nothing_and_the_others_can_be_left()
    {
        bool wentOn = false;
        Assert.That(CustomContentPopup.ShowPopup(CustomPopupTab.Tab2, 0, () => wentOn = true, instant: true), Is.Null);
        Assert.That((wentOn, IngamePopupGeneral.PopupsShown()), Is.EqualTo((true, false)));
        foreach (var tab in new[] { CustomPopupTab.Tab1, CustomPopupTab.Tab5, CustomPopupTab.Tab7 })
        {
            Assert.That(CustomContentPopup.ShowPopup(tab, 0, null, instant: true), Is.Not.Null);
            host.Run(Motion);
            host.Input.Back();
            host.Run(Motion);
            Assert.That(IngamePopupGeneral.GetAllPopupCount(), Is.Zero, $"{tab}");
        }
    }

    [Test]
    public void Each_popup_lies_over_the_one_before()
    {
        var (first, second) = (Ask(), Ask());
        Assert.That((first.GetCurrentDepth(), second.GetCurrentDepth()), Is.EqualTo((790, 1080)));
        host.Run(Motion);
        host.Input.Tap(second.CloseButton!);
        host.Run(Motion);
        host.Input.Tap(first.CloseButton!);
        host.Run(Motion);
        Assert.That(IngamePopupGeneral.GetAllPopupCount(), Is.Zero);
    }

    [TestCase(new[] { 1, 0 })]
    [TestCase(new[] { 0, 1 }, TestName = "The game goes on after the last popup, in whatever order they close")]
    [TestCase(new[] { 1, 0, 2 })]
    public void The_game_goes_on_after_the_last_popup(int[] order)
    {
        var popups = order.Select(_ => Ask()).ToList();
        host.Run(Motion);
        for (int i = 0; i < order.Length; i++)
        {
            Assert.That((GlobalLogic.IsPaused(), GlobalLogic.pauseCount), Is.EqualTo((true, order.Length - i)));
            popups[order[i]].Close();
            host.Run(Motion);
        }
        Assert.That((GlobalLogic.IsPaused(), GlobalLogic.pauseCount), Is.EqualTo((false, 0)));
    }

    [Test]
    public void A_pause_of_somebody_else_stays()
    {
        GlobalLogic.Pause();
        Ask().InstantHide(true);
        Assert.That(GlobalLogic.pauseCount, Is.EqualTo(1));
    }

    [Test]
    public void A_destroyed_popup_owes_nothing()
    {
        Entity.Destroy(Ask().Owner);
        host.Run();
        Assert.That((IngamePopupGeneral.PopupsShown(), GlobalLogic.IsPaused()), Is.EqualTo((false, false)));
    }

    [Test]
    public void Closing_tells_its_caller_once_and_cancelling_does_not()
    {
        int closed = 0;
        var popup = Ask(onClose: () => closed++);
        host.Run(Motion);
        popup.Close();
        popup.Close();
        host.Run(Motion);
        Assert.That(closed, Is.EqualTo(1));

        bool answered = false;
        ConfirmPopup.ShowPopup("Go?", "Yes", () => answered = true, () => closed++);
        host.Run(Motion);
        host.Input.Tap(Travel.TopPopup<ConfirmPopup>().ConfirmButton!);
        host.Run(Motion + 2);
        Assert.That((answered, closed, IngamePopupGeneral.GetAllPopupCount()), Is.EqualTo((true, 1, 0)));
    }

    [Test]
    public void A_popup_goes_although_its_caller_fails()
    {
        host.Log.AllowError("broken caller");
        Ask(onClose: () => throw new InvalidOperationException("broken caller"));
        host.Run(Motion);
        IngamePopupGeneral.CloseAll();
        host.Run(Motion);
        Assert.That((IngamePopupGeneral.GetAllPopupCount(), GlobalLogic.IsPaused()), Is.EqualTo((0, false)));
    }

    sealed class BrokenPopup : IngamePopup
    {
        protected override void BeforeStartAnimation() => throw new InvalidOperationException("nothing to show");
    }

    [Test]
    public void A_popup_that_cannot_be_filled_leaves_nothing_behind()
    {
        host.Log.AllowError("nothing to show");
        bool goesOn = false;
        var broken = Entity.Spawn(Assets.Load<SceneObject>("ui/Popup")!, GuiBase.GetPopupParent()).Add<BrokenPopup>();
        broken.onClose = () => goesOn = true;
        broken.StartAnimation();
        host.Run(3);
        Assert.That((goesOn, broken.IsDestroyed, IngamePopupGeneral.GetAllPopupCount(), GlobalLogic.IsPaused(), Camera.Main!.Blur),
            Is.EqualTo((true, true, 0, false, 0f)));
    }

    [Test]
    public void Queued_popups_wait_for_each_other_also_when_one_fails()
    {
        host.Log.AllowError("no such popup");
        var opened = new List<string>();
        var first = Ask("first");
        IngamePopupQueue.AddPopupQueue(() => { opened.Add("a"); Ask("a"); });
        IngamePopupQueue.AddPopupQueue(() => throw new InvalidOperationException("no such popup"));
        IngamePopupQueue.AddPopupQueue(() => { opened.Add("b"); Ask("b"); });
        host.Run(Motion);
        Assert.That(opened, Is.Empty);
        first.Close();
        host.Run(Motion);
        Assert.That(opened, Is.EqualTo(new[] { "a" }));
        Travel.TopPopup<ConfirmPopup>().Close();
        host.Run(Motion);
        Assert.That((string.Join("", opened), IngamePopupQueue.PopupQueue.Count), Is.EqualTo(("ab", 0)));
    }

    [Test]
    public void One_press_of_the_back_button_is_one_action()
    {
        int pressed = 0;
        var (below, top) = (Ask(), Ask());
        top.SetOnEscapeAction(() => pressed++);
        host.Run(Motion);
        host.Input.Back();
        host.Run(2);
        Assert.That(pressed, Is.EqualTo(1));
        top.SetOnEscapeAction(null);
        host.Input.Back();
        host.Run(2);
        host.Input.Back();                                             // while the top one is still going
        host.Run(Motion);
        Assert.That((top.IsDestroyed, below.IsActiveForMove()), Is.EqualTo((true, true)));
    }

    [Test]
    public void A_kept_popup_returns_at_its_place_in_the_stack()
    {
        var popup = Ask();
        popup.persistent = true;
        for (int i = 0; i < 3; i++)
        {
            host.Run(Motion);
            Assert.That((popup.GetCurrentDepth(), popup.IsActive()), Is.EqualTo((790, true)));
            popup.Close();
            host.Run(Motion);
            Assert.That((popup.Owner.Active, IngamePopupGeneral.GetAllPopupCount(), IngamePopupGeneral.GetVisiblePopupCount()),
                Is.EqualTo((false, 1, 0)));
            popup.StartAnimation();
        }
    }

    [Test]
    public void The_automatic_player_presses_the_default_button()
    {
        GlobalSetup.bot = true;
        bool left = false;
        ConfirmPopup.ShowPopup("Leave?", "Leave", () => left = true, null);
        host.Until(() => left, 120);
    }

    [TestCase(720, 1280), TestCase(480, 800), TestCase(1280, 800), TestCase(2560, 1440), TestCase(800, 800), TestCase(600, 1440)]
    public void Popups_fit_into_every_window(int width, int height)
    {
        var outside = new List<string>();
        foreach (var sample in PopupSamples.All)
        {
            // A run for each: samples bring their own players, stores and friends.
            End();
            OpenScene();
            sample.Show();
            host.Run(Motion);
            host.Resize(width, height);
            host.Run(4);
            var shown = IngamePopupGeneral.GetLastVisiblePopup() ?? throw new AssertionException($"{sample.Name} shows nothing.");
            outside.AddRange(PopupTrial.Outside(shown.Owner.AllInChildren<Widget>()).Select(part => $"{sample.Name}: {part.Name}"));
        }
        Assert.That(outside, Is.Empty);
    }
}
