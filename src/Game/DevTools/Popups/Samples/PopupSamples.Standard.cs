/*
 * Shows the general-purpose popups: confirmations, item cards, animated scenes, pages with custom
 * content, languages and the book. Most samples are a single call with fixed texts and prepare no
 * level or save. The exceptions fetch a preloaded popup and start it by hand, or run a check
 * before opening. Empty callbacks stand where a popup takes an action for its button but the
 * sample has nothing to do.
 */
using System.Numerics;

namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<ConfirmPopup>] static void Question() => ConfirmPopup.ShowPopup(
        Localization.Get("AreYouSureExitMainMenuDescr"), Localization.Get("AreYouSureExitButton"), () => { }, null);

    [Sample<ConfirmPopup>] static void Message() => ConfirmPopup.ShowPopup("Your marsh is safe with us.", null);

    [Sample<BigConfirmPopup>] static void LongMessage() => BigConfirmPopup.ShowPopup(
        "While you were away the frogs have moved into the greenhouse, Rodivav has eaten three jars of honey, "
        + "and somebody has painted the well pink.\n\n"
        + "Mirel says that it looks better than before. The village asks whether you want to keep it that way.", "Keep it", () => { });

    [Sample<SmallItemPopup>] static void Gift() => SmallItemPopup.ShowPopup("icon-gift-big", "A gift!",
        "Ovela left this at your door. It smells of cinnamon.", "Open", () => { }, "Later", null);

    [Sample<SmallItemPopup>] static void Rubies() => SmallItemPopup.ShowPopup(Icons.RubyBig, "You have earned 5 [ruby]", null);

    [Sample<CompletedGamePopup>] static void LastLevel() => CompletedGamePopup.ShowPopup();

    [Sample<CustomPopup>] static void Kit()
    {
        // Asks for the preloaded popup by index and by the name Kit; if it is not there, the
        // sample ends without showing anything. The side panel is looked up among inactive
        // children too, since it may be hidden, and is set before the animation starts.
        if (PrefabLibrary.GetPreloadedPopup<CustomPopup>(0, "Kit") is not { } kit) return;
        // A popup shows its strip only where there is room beside it.
        kit.InChildren<SidePanel>(inactiveToo: true)!.SetVisible(ScreenSizeListener.IsWide());
        kit.StartAnimation();
    }

    /// <summary>
    /// Uses the longer overload, which takes a place in the world, a parent and no quest. The
    /// position is a fifth of the way along each viewport axis, converted by the GUI camera, which
    /// must therefore exist already.
    /// </summary>
    [Sample<AnimatedPopup>] static void Treasure() =>
        AnimatedPopup.ShowPopup(EQuestType.None, GuiBase.GuiCamera!.ViewportToWorld(new(0.2f, 0.2f, 10)),
            new(0.3f), Vector2.One, GuiBase.GetPopupParent()!, 0, null, null);

    [Sample<AnimatedPopup>] static void Pudding() => AnimatedPopup.ShowPopup(EQuestType.MirelPotion1, reverse: false, null);
    [Sample<AnimatedPopup>] static void Extinguisher() => AnimatedPopup.ShowPopup(EQuestType.MirelExtinguisher, reverse: false, null);
    /// <summary>
    /// This sample and LilyShrinks differ only in reverse, so they show one quest's animation in
    /// its two directions.
    /// </summary>
    [Sample<AnimatedPopup>] static void LilyGrows() => AnimatedPopup.ShowPopup(EQuestType.MirelPlantFind, reverse: false, null);
    [Sample<AnimatedPopup>] static void LilyShrinks() => AnimatedPopup.ShowPopup(EQuestType.MirelPlantFind, reverse: true, null);

    [Sample<CustomContentPopup>] static void Feast() => CustomContentPopup.ShowPopup(CustomPopupTab.Tab5, 0, null, instant: false);

    /// <summary>
    /// Init runs only when the page has opened, and autoclose is off, so the popup is told not to
    /// close by itself while it is being looked at.
    /// </summary>
    [Sample<CustomContentPopup>] static void VideoReward() =>
        CustomContentPopup.ShowPage<VideoadsRewardPopup>(CustomPopupTab.Tab7, instant: false)
            ?.Init(15, null, autoclose: false);

    [Sample<LanguagePickerPopup>] static void Languages()
    {
        // Custom languages are checked before the picker opens, so that it can take the result
        // into account when it builds its list.
        CustomLocalization.Check();
        LanguagePickerPopup.ShowPopup(null);
    }

    [Sample<BookPopup>] static void Book() => BookPopup.ShowPopup(null);
    [Sample<PopupBlockedPopup>] static void WindowBlocked() => PopupBlockedPopup.ShowPopup("any");
    [Sample<IntroPopup>] static void Welcome() => IntroPopup.ShowPopup();
}
