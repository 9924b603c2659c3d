/*
 * Carries the story on after a find or a recipe. OnClose handles a thing collected on the map: it
 * looks up the lines with LinesAbout, books them as untold, and picks what to show and where the
 * camera goes next. onClose, with a small first letter, is a separate method for a brewed potion
 * or a cast spell. The follow-up is mostly handed to Say as its then, so it runs after the talk,
 * or at once when the lines were already read. Quests without a case here pass on to the
 * BeyondMarsh methods.
 */
using System.Numerics;

namespace Mirelglow;

using static EQuestType;
using static Face;
using static Lines;
using static Scenery;

/// <summary>
/// What the story does when a thing on the map was found, or a recipe made. By then the quest's results have run, so the next quest
/// of its chain is mostly active already.
/// </summary>
public partial class QuestActions : Component
{
    const int FlightTimeoutMilliseconds = 5000, KettleMilliseconds = 1500, PanicTrack = 0;
    /// <summary>
    /// The two legs of a flight take 0.5 + 0.7 = 1.2 seconds, well inside the 5000 milliseconds
    /// allowed above.
    /// </summary>
    const float SecondsToMiddle = 0.5f, SecondsToDock = 0.7f;

    /// <summary>A thing reacts once.</summary>
    bool called;

    /// <summary>Where it stands, in the world of the interface.</summary>
    protected Vector3 InInterface => Camera.Main is { } map && GuiBase.GuiCamera is { } gui
        ? gui.ScreenToWorld(map.WorldToScreen(Owner.Position)) with { Z = 0 } : Vector3.Zero;

    /// <summary>The quest's picture flies from here through the middle to a button of the dock.</summary>
    protected void FlyToDock(EQuestType quest, SceneObject? button, Vector2 scaleFrom, Vector2 scaleTo, Action then)
    {
        // Taken before the popup opens. The position goes from map to screen to interface, and is
        // zero when either camera is missing.
        var start = InInterface;
        CustomContentPopup.ShowPage<RewardCollectPopup>(CustomPopupTab.Tab4, instant: true, then, FlightTimeoutMilliseconds)
            ?.Sync(quest, start, scaleFrom, scaleTo, button, SecondsToMiddle, SecondsToDock, delay: 0, curve: null);
    }

    /// <summary>The quest's thing on the map was collected.</summary>
    public void OnClose(EQuestType forQuest)
    {
        // Stands before the guard: the click event fires on every call, all that follows only on
        // the first.
        CitybuilderMapLogic.FireClickEvent(forQuest);
        if (called) return;
        called = true;
        InventoryButton.instance?.Check();
        // A flat map, or no map engine, leaves the gyro's lock as it is.
        if (CampaignMapEngine.instance is { mapVolume: not MapVolume._2D }) Gyro.instance?.isLocked = false;
        var lines = LinesAbout(forQuest);
        // Say books its lines itself, but some branches below wait or fly first. Booking them here
        // keeps them due if the game ends in between.
        UntoldStory.Begin(lines);
        switch (forQuest)
        {
            case MirelCauldron:
                PotionsButton.instance?.Check();
                Say(then: GameEventSetupMirel.SendForAir, lines);
                break;
            case MirelObjective0: Owner.Active = false; break;

            case MirelObjective20:
                // The tip stays away for the 1500 milliseconds and the talk, and returns when the
                // lines are done.
                RemoveTip();
                After(KettleMilliseconds, () => Say(then: ShowTip, lines));
                break;
            case MirelObjective21: FoundTeacup(lines); break;
            case MirelObjective22: FoundBox(lines); break;
            case MirelPotion1: FoundJuice(); break;
            case MirelPage: Say(then: MagicTutorial, lines); break;
            case MirelHat: FlyOff(); break;

            case MirelMop or MirelExtinguisher or MirelKitchenFind2 or MirelLetter: Say(then: FocusLevel, lines); break;
            case MirelCarrot or MirelBook or MirelRiftFind: Say(then: UnlockAndFocus, lines); break;
            // Also takes earlier finds that have lines but no follow-up, such as MirelRemote:
            // GoOnBeyondMarsh has no case for them and does nothing.
            default: Say(then: () => GoOnBeyondMarsh(forQuest), lines); break;
        }
    }

    /// <summary>What is said of a find. It is due from the tap on, also while the thing still flies.</summary>
    protected static StoryPiece[] LinesAbout(EQuestType find) => find switch
    {
        MirelCauldron => [Mirel("SayMap1_2", Worried)],

        MirelObjective20 => [Rodivav("SayMap2_1_5_Rodivav")],
        MirelObjective21 => [Rodivav("SayMap2_1_3_Rodivav")],
        MirelObjective22 => [Mirel("SayMap2_1_4_Mirel", Happy), Mirel("SayMap2_1_5_Mirel")],
        MirelMop => [Rodivav("SayMap2_2_Rodivav", Happy)],
        MirelCarrot => [Rodivav("SayMap2_7_Rodivav", Happy), Mom("SayMap2_8_Mom")],

        MirelBook => [Mirel("SayMap3_7_Mirel", Happy)],
        MirelPage => [Mirel("SayMap3_9_Mirel")],
        MirelRemote => [Mirel("SayMap3_15_Mirel", Happy)],

        MirelMagic2 => [Mirel("SayMap4_4_Mirel")],

        MirelKitchenFind => [Mom("SayMap6_3_Mom")],
        MirelKitchenFind2 => [Mom("SayMap6_5_Mom")],

        MirelLetter =>
        [
            Rodivav("SayMap7_4_Rodivav", Neutral), Mirel("SayMap7_5_Mirel", Neutral), Rodivav("SayMap7_6_Rodivav"),
            Mirel("SayMap7_7_Mirel", Worried),
        ],
        MirelBottle => [Mirel("SayMap7_8_1_Mirel")],

        MirelPlantFind =>
        [
            Mirel("SayMap8_6_Mirel", Mischievous), Change(MirelPlantFind), Rodivav("SayMap8_7_Rodivav", Worried),
            Pipwick("SayMap8_8_Pipwick", Neutral), Nimmi("SayMap8_9_Nimmi"), Mirel("SayMap8_10_Mirel", Worried),
            Rodivav("SayMap8_11_Rodivav"),
        ],
        MirelPotion3 => [Mirel("SayMap8_16_Rodivav", Normal)],

        MirelRiftFind => [Rodivav("SayMap9_2_Rodivav", Neutral), Mirel("SayMap9_3_Mirel")],
        MirelHallFind2 => [Rodivav("SayMap9_13_Rodivav", Worried)],

        _ => LinesBeyondMarsh(find),
    };

    /// <summary>The quest's potion was brewed, or its spell cast.</summary>
    public void onClose(EQuestType quest)
    {
        switch (quest)
        {
            case MirelPotion0: Say(then: LeaveHut, Mirel("SayMap1_4_Mirel", Happy), Rodivav("SayMap1_5_Rodivav", Excited)); break;
            case MirelPotion1:
                Say(then: GiveSpark, Clip(MirelPotion1), Change(MirelPotion1), Rodivav("SayMap2_4_Rodivav", Worried));
                break;
            case MirelMagic1: Sweep(); break;
            case MirelMagic2: Kindle(); break;
            case MirelPotion2: Say(then: WakeMill, Clip(MirelPotion2), Mirel("SayMap7_9_Mirel", Happy)); break;
            case MirelPotion3: ShrinkLily(); break;
            case MirelPotion4:
                SoundUtils.PlaySound(SoundFxManager.instance?.potionMake);
                Say(then: GoOnWithSpark, Rodivav("SayMap9_5_Rodivav", Happy));
                break;
            default: MadeBeyondMarsh(quest); break;
        }
    }

    static void LeaveHut()
    {
        // Say calls this at once when both lines were read before, so it can run again. An active
        // MirelObjective1 then stops a second spark and swipe lesson.
        if (The.questManager.IsActiveQuest(MirelObjective1)) return;
        GiveSpark();
        The.questManager.StartQuest(MirelObjective1);
        Overlay.instance?.SwipeTutorial();
        ShowLevels(true);
    }

    void FoundTeacup(StoryPiece[] lines)
    {
        RemoveTip();
        // The picture goes from scale 1 to 2 on its way to the inventory button. The lines wait
        // for the end of the flight, and the item listener is switched on only after them.
        FlyToDock(MirelObjective21, InventoryButton.instance?.Owner, Vector2.One, new Vector2(2), () => Say(then: static () =>
        {
            ShowTip();
            CitybuilderMapLogic.GetItemListener(MirelObjective21)?.Active = true;
        }, lines));
    }

    static void FoundBox(StoryPiece[] lines)
    {
        RemoveTip();
        // Before the show, which the player may not stay for.
        CitybuilderInterface.AddBooster(SpellKind.Joker, 1);
        // The talk is the popup's follow-up, and GoOn is the talk's, so tip, listeners and level
        // come back only after both.
        CustomContentPopup.ShowPage<RewardCollectPopup>(CustomPopupTab.Tab3, instant: true, () => Say(then: GoOn, lines))
            ?.Sync(Vector3.Zero, RewardHelper.GetRewardSpriteName(new Reward(SpellKind.Joker, 1)), 1, useLootboxAnimation: true);

        static void GoOn()
        {
            ShowTip();
            CitybuilderMapLogic.UpdateItemListeners();
            UnlockAndFocus();
        }
    }

    static void FoundJuice()
    {
        if (Overlay.instance?.tooltip.Alive() is { } tip)
        {
            tip.questText = true;
            tip.Check();
        }
        // The juice has no entry in LinesAbout, so nothing is said here. The way to supper opens
        // only when all but the brewing is done; with fewer conditions met, the player goes on
        // gathering.
        if (The.questManager.GetDoneConditionCountStars(MirelPotion1) == GameEventSetupMirel2.AllButBrewing)
            GameEventSetupMirel2.LeadToSupper();
    }

    static void Sweep()
    {
        Sphere.instance?.Switch(1);
        GiveSpark();
        Say(Mirel("SayMap3_10_Mirel", Excited), Rodivav("SayMap3_11_Rodivav", Grumpy), Mirel("SayMap3_12_Mirel", Happy),
            Rodivav("SayMap3_13_Rodivav", Neutral), Mirel("SayMap3_14_Mirel"));
    }

    static void Kindle()
    {
        Music.Play(MusicTrackKind.Map, custom: PanicTrack);
        GiveSpark();
        // Turns to the spell's place for the talk; the turn to the extinguisher waits until both
        // lines are read.
        TurnTo(MirelMagic2);
        // The beacon stands so high that the dock hides what is to be found.
        Say(then: static () => TurnTo(MirelExtinguisher), Rodivav("SayMap4_3_Rodivav", Worried), Rodivav("SayMap4_4_Rodivav", Worried));
    }

    void FlyOff()
    {
        // The hat has no lines, so this starts right after the tap. The map turns to this thing,
        // and the hat spins only if ThingOf finds it.
        ShowLevels(false);
        Gyro.instance?.RotateTowards(Owner, Gyro.NoHighlight);
        if (ThingOf(MirelHat) is { } hat) StartRoutine(hat.Rotate(time: 1, move: false, speed: 0.3f));
    }

    static void WakeMill()
    {
        TallySpark();
        FocusLevel();
    }

    static void ShrinkLily()
    {
        SoundUtils.PlaySound(SoundFxManager.instance?.potionMake);
        // The sound plays at once, but the change back and both lines come before the level opens
        // and the sphere switches.
        Say(then: static () =>
        {
            GoOnWithSpark();
            Sphere.instance?.Switch(0);
        }, ChangeBack(MirelPlantFind), Mirel("SayMap8_17_Mirel", Happy), Rodivav("SayMap8_18_Rodivav", Normal));
    }

    static void GoOnWithSpark()
    {
        UnlockAndFocus();
        TallySpark();
    }
}
