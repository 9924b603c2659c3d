using System.Numerics;
using static Mirelglow.Tests.Guiding;
using static Mirelglow.TutorialArrowDirection;

namespace Mirelglow.Tests;

public class OverlayTests
{
    static SceneObject Medal => Stage.First<QuestListButton>()!.button!;

    static Host OpenWithQuest()
    {
        var host = Travel.Open("Map2", reached: 4);
        The.questManager.StartQuest(EQuestType.MirelObjective20);
        host.Run(2);
        return host;
    }

    [Test] public void Only_what_is_pointed_at_takes_a_press_and_its_popup_ends_the_step()
    {
        using var host = OpenWithQuest();
        int closed = 0;
        Guide.UiTarget(() => closed++, Medal, nameof(QuestListButton), nameof(QuestInfoPopup), Right, Rodivav);
        host.Run(30);
        var view = Travel.View;
        foreach (var at in host.Input.Reachable().Where(at => at.Y < Screen.Height * 0.8f)) host.Input.Tap(at.X, at.Y);
        host.Run(60);
        Assert.That((IngamePopupGeneral.PopupsShown(), closed, Travel.View, Storytelling.IsRunning), Is.EqualTo((false, 0, view, true)));
        Assert.That(host.BytesAtRest(), Is.Zero);
        host.Input.Key(Key.Return);
        Assert.That((Screen.FullScreen, Storytelling.IsRunning), Is.EqualTo((false, true)));

        host.Input.Tap(Medal);
        host.UntilPopup<QuestInfoPopup>();
        Assert.That((closed, Guide.tutorialArrow.Active, Storytelling.IsRunning), Is.EqualTo((1, false, false)));
    }

    [TestCase(None, 130, 0), TestCase(Right, 130, 0), TestCase(Left, -130, 0), TestCase(Top, 0, 130), TestCase(Bottom, 0, -130)]
    public void The_arrow_keeps_to_its_target_and_the_words_to_the_window(TutorialArrowDirection side, int x, int y)
    {
        using var host = OpenWithQuest();
        Guide.UiTarget(null, Medal, null, null, side, Rodivav);
        foreach (var (width, height) in new[] { (720, 1280), (1280, 800), (409, 728) })
        {
            host.Resize(width, height);
            host.Run(60);
            Vector2 target = Guide.PlaceOf(Medal), offset = new(x, y);
            Assert.That(Vector2.Distance(Guide.PlaceOf(Guide.tutorialArrow), target + offset), Is.LessThan(1));
            var tip = Guide.Owner.ToLocal(Guide.tutorialArrow.ToWorld(new Vector3(0, -130, 0))).AsVector2();
            Assert.That(Vector2.Distance(tip, target), Is.LessThan(1));
            var words = Rect.Around(Guide.PlaceOf(Guide.uiPanel!), Guide.uiPanel!.Get<Widget>()!.Size * Guide.uiPanel.Parent!.LocalScale.X);
            var half = GuiBase.UIRoot2D!.Size / 2;
            Assert.That(!words.Contains(target) && words.X >= -half.X && words.Right <= half.X
                && words.Y >= -half.Y && words.Top <= half.Y);
        }
    }

    [Test] public void The_tap_that_ends_one_thing_does_not_end_the_next_nor_reach_the_map()
    {
        using var host = OpenWithQuest();
        int closed = 0;
        DialoguePopup.Say(() =>
        {
            Overlay.tutorialAcive = Guide.clickAnywhere = true;
            Guide.UiTarget(() => closed++, Tip.icon.Owner, "Background", "Background", Top, Rodivav, Mirel);
        }, Mom);
        host.TapAnywhere();
        Assert.That(Guide.uiDescription!.Text, Is.EqualTo(Localization.Get(Rodivav.quoteId)));
        host.TapAnywhere();
        Assert.That((Guide.uiDescription.Text, closed), Is.EqualTo((Localization.Get(Mirel.quoteId), 0)));
        var play = HostInput.PlaceOf(Travel.PlayButton);
        host.Input.Tap(play.X, play.Y);
        host.Run(60);
        Assert.That((closed, Overlay.tutorialAcive, IngamePopupGeneral.PopupsShown()), Is.EqualTo((1, false, false)));
    }

    [Test] public void A_step_gives_way_to_a_popup_that_comes_between_and_ends_with_its_own()
    {
        using var host = OpenWithQuest();
        var own = QuestListPopup.ShowPopup(onClose: null)!;
        host.UntilPopup<QuestListPopup>();
        Guide.UiTarget(null, own.CloseCross!.Owner, "Make", "Make", Left, Rodivav);
        QuestInfoPopup.ShowPopup(onClose: null);
        host.UntilPopup<QuestInfoPopup>();
        Assert.That(Guide.uiPanel!.ActiveInTree, Is.False);
        host.Input.Back();
        host.Run(30);
        Assert.That((IngamePopupGeneral.GetLastVisiblePopup(), Guide.uiPanel.ActiveInTree), Is.EqualTo((own, true)));

        // The next step's words are new, though this one ended before its own were put away.
        Guide.Remove("Make");
        Guide.UiTarget(null, own.CloseCross.Owner, "Cast", "Cast", Left, Mom);
        Assert.That((Guide.IsStepRunning, Guide.uiDescription!.Text), Is.EqualTo((true, Localization.Get(Mom.quoteId))));
        host.Input.Back();
        Assert.That((Guide.IsStepRunning, own.popupShown), Is.EqualTo((false, false)));
    }

    [Test] public void A_step_whose_target_is_gone_can_be_left()
    {
        using var host = OpenWithQuest();
        Guide.UiTarget(null, null, "CastButton", "CustomContentPopup", Right, Rodivav);
        host.Run(10);
        host.Input.Tap(Guide.closeCross!);
        Assert.That(GuiBase.IsUIInputAllowedForElement(nameof(InventoryButton)));
    }

    [Test] public void A_cleared_map_waits_for_the_tap_on_its_thing()
    {
        using var host = Travel.Open("Map1", reached: 1);
        int closed = 0;
        var cauldron = CitybuilderMapLogic.GetItemListener(EQuestType.MirelCauldron)!;
        Guide.HideEverything(null, EQuestType.MirelCauldron, hideWorldmapUi: true, hideLevels: true, hideEffects: true);
        Guide.SetWorldTarget("Never", nameof(MapItem), () => closed++, "TutMap2", target: cauldron);
        host.Run(60);
        CitybuilderMapLogic.FireClickEvent(EQuestType.MirelMop);
        Assert.That((Guide.Focus, Travel.Map.Levels!.Active, GuiBase.IsUIInputAllowedForElement(nameof(CampaignButton)), closed),
            Is.EqualTo((cauldron, false, false, 0)));
        CitybuilderMapLogic.FireClickEvent(EQuestType.MirelCauldron);
        host.Run(60);
        Assert.That((Guide.Focus, Guide.label.Owner.Active, IsInterfaceShown, closed), Is.EqualTo(((SceneObject?)null, false, true, 1)));
    }

    [Test] public void The_lesson_on_dragging_gives_the_interface_back([Values] bool isQuestActive)
    {
        using var host = Travel.Open("Map1", reached: 2);
        if (isQuestActive) The.questManager.StartQuest(EQuestType.MirelObjective1);
        Guide.SwipeTutorial();
        host.Until(() => Guide.customObject1!.Active);
        host.Input.Drag(new Vector2(360, 500), new Vector2(300, 800));
        host.Until(() => IsInterfaceShown);
        Assert.That((Guide.customObject1!.Active, Storytelling.IsRunning), Is.EqualTo((false, false)));
    }

    [Test] public void A_drag_brings_back_the_interface_that_made_way_for_the_view([Values] bool canBreak)
    {
        using var host = OpenWithQuest();
        Guide.canBreak = canBreak;
        Guide.HideUiOnFocus();
        host.Run(60);
        Assert.That(IsInterfaceShown, Is.False);
        host.Input.Drag(new Vector2(360, 500), new Vector2(300, 800));
        host.Run(90);
        Assert.That(IsInterfaceShown, Is.EqualTo(canBreak));
    }

    [Test] public void The_sample_leads_through_all_steps()
    {
        using var host = Host.Headless("SampleGuide");
        host.UntilPopup<DialoguePopup>();
        for (int step = 0; step < 20 && Storytelling.IsRunning; step++)
        {
            host.Run(90);
            if (new[] { Guide.nextButton, Guide.closeCross }.FirstOrDefault(button => button!.ActiveAndEnabled) is { } next)
                host.Input.Tap(next);
            else host.TapAnywhere();
        }
        Assert.That(Storytelling.IsRunning, Is.False);
    }
}
