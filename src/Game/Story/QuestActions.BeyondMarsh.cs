/*
 * Holds the story's answers for the later places, reached from the default branches of the main
 * part. OnClose gets its words from LinesBeyondMarsh and then runs GoOnBeyondMarsh, while onClose
 * hands a made recipe to MadeBeyondMarsh. Where a move follows the talk, it often depends on
 * IsPlaceCompleted: towards an exit if so, else on to a level. A quest without a case passes in
 * silence.
 */
namespace Mirelglow;

using static EQuestType;
using static Lines;
using static Scenery;

// Finds and recipes of the places that no map shows yet.
public partial class QuestActions
{
    static StoryPiece[] LinesBeyondMarsh(EQuestType find) => find switch
    {
        MirelRiftFind2 => [Rodivav("SayMap11_4_Rodivav")],
        MirelFindRocks => [Rodivav("SayMap11_9_Rodivav")],
        MirelTomatoFind => [Mirel("SayMap13_4_Mirel"), Rodivav("SayMap13_5_Rodivav")],
        MirelClonesFind => [Rodivav("SayMap15_2_Rodivav"), Mirel("SayMap15_3_Mirel")],
        MirelLightFind => [Rodivav("SayMap16_7_Rodivav")],
        MirelRiftFind3 => [Rodivav("SayMap18_2_Rodivav")],
        _ => [],
    };

    /// <summary>
    /// Comes after the find's lines. MirelPageFind2 and MirelRiftFind3 need no case, since
    /// UnlockAndFocus is among their quest results and has run by then.
    /// </summary>
    static void GoOnBeyondMarsh(EQuestType find)
    {
        switch (find)
        {
            case MirelRiftFind2 or MirelClonesFind or MirelSodaFind: FocusLevel(); break;
            case MirelItemsFind:
                ScrollToNextLevel();
                FocusLevel();
                break;
            case MirelLightFind: TurnToGateOrLevel(); break;
        }
    }

    static void MadeBeyondMarsh(EQuestType quest)
    {
        switch (quest)
        {
            case MirelPotion5: Say(then: FocusLevel, Rodivav("SayMap11_5_Rodivav")); break;
            // The guarded case has to stand before the plain one, which would otherwise take every
            // MirelMagic4. Casting it in a completed place adds a line and leads to the hat.
            case MirelMagic4 when IsPlaceCompleted:
                Say(then: TurnToHat, Rodivav("SayMap11_10_Rodivav"), Rodivav("SayMap11_11_Rodivav"));
                break;
            case MirelMagic4: Say(then: UnlockAndFocus, Rodivav("SayMap11_10_Rodivav")); break;
            case MirelMagic5:
                Say(then: LeaveRainbow, Ovela("SayMap12_10_Ovela"), Guest(CharacterKind.Belvarro, "SayMap12_11_Belvarro"),
                    Mirel("SayMap12_12_Mirel"));
                break;
            case MirelMagic6: Say(then: UnlockAndFocus, Mom("SayMap13_6_Mom"), Mirel("SayMap13_7_Mirel"), Mom("SayMap13_8_Mom")); break;
            case MirelMagic7:
                Say(then: FollowClones,
                    Rodivav("SayMap14_4_Rodivav"), Guest(CharacterKind.Clones_1and2, "SayMap14_5_Clones_1&2"), Mirel("SayMap14_6_Mirel"),
                    Guest(CharacterKind.Clone_3, "SayMap14_7_Clone_3"), Rodivav("SayMap14_8_Rodivav"));
                break;
            case MirelMagic8:
                // No follow-up is given: the spell's own results have already started
                // MirelSodaFind and locked the level.
                Say(Pipwick("SayMap15_4_Pipwick"), Mirel("SayMap15_5_Mirel"), Pipwick("SayMap15_6_Pipwick"), Mirel("SayMap15_7_Mirel"),
                    Rodivav("SayMap15_8_Rodivav"));
                break;
            case MirelMagic9:
                Say(then: TurnToGateOrLevel,
                    Pipwick("SayMap15_9_Pipwick"), Guest(CharacterKind.Sam, "SayMap15_10_Sam"),
                    Mirel("SayMap15_11_Mirel"), Rodivav("SayMap15_12_Rodivav"),
                    Mirel("SayMap15_13_Mirel"));
                break;
            case MirelMagic10:
                Say(Mom("SayMap16_3_Mom"), Mirel("SayMap16_4_Mirel"), Rodivav("SayMap16_5_Rodivav"), Mirel("SayMap16_6_Mirel"));
                break;
            case MirelPotion6: ShutLastRift(); break;
        }
    }

    static void ScrollToNextLevel()
    {
        // Without a next level, when NextLevel is null, the map stays where it is.
        if (WorldMapLogic.NextLevel is { } next) WorldMapLogic.ScrollToLevel(next, instant: false);
    }

    static void TurnToGateOrLevel()
    {
        if (IsPlaceCompleted) TurnToGate();
        else FocusLevel();
    }

    static void LeaveRainbow()
    {
        if (IsPlaceCompleted)
        {
            MarkGate();
            return;
        }
        ScrollToNextLevel();
        UnlockAndFocus();
    }

    static void FollowClones()
    {
        // Set before the completion test, so the button gets its state even while levels are still
        // open.
        CampaignButton.instance?.SetState(CampaignButton.OpenWhenCompleted);
        if (IsPlaceCompleted) TurnToGate();
        else UnlockAndFocus();
    }

    static void ShutLastRift()
    {
        CampaignButton.instance?.SetState(CampaignButton.OpenWhenCompleted);
        // The hat is offered only in a completed campaign. Otherwise Rodivav's line is kept back,
        // and GameEventSetupMirel17 hands the same key to LeaveByHat after the last level.
        if (ProgressLogic.IsCampaignCompleted(The.scenesLogic.GetCurrentWorldMapCampaign()))
            Say(then: TurnToHat, Mirel("SayMap18_3_Mirel"), Rodivav("SayMap18_4_Rodivav"));
        else Say(Mirel("SayMap18_3_Mirel"));
    }
}
