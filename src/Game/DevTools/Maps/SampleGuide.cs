/*
 * Walks through the guide's steps as a chain: each method shows one step and hands the next over
 * as its callback, from the opening dialogue through ShowTip, ShowSparks, ShowCounter, ShowMiddle
 * and ShowGate to ShowSwipe. The progress is made up before the scene starts, so the steps find a
 * player far along. A new step has to be passed on by the one before it, or the chain ends there.
 */
using static Mirelglow.CharacterKind;
using static Mirelglow.CitybuilderVocabulary;

namespace Mirelglow;

/// <summary>Leads through every kind of guided step, also those that the story does not use.</summary>
[HookOrder(-200)]
public sealed class SampleGuide : Component
{
    /// <summary>Far behind the shown place, whose own chapter is silent then.</summary>
    const int Reached = 43;

    public required SceneObject counter, gate;

    static Overlay Guide => Overlay.instance!;

    protected override void OnCreated()
    {
        GlobalLogic.CheckGameKind();
        StoryOrder.IsTold = false;
        // Replaces The.progress with a new save in which the levels before 43 are won, so the
        // quest is started only after it.
        MadeUpProgress.TryReach(Reached, withStory: true);
        The.questManager.StartQuest(EQuestType.MirelLetter);
    }

    protected override void OnSceneStart() => DialoguePopup.Say(ShowTip, Replica(Rodivav, "SayMap1_Rodivav", Face.Grumpy));

    void ShowTip()
    {
        Overlay.tutorialAcive = Guide.clickAnywhere = true;
        Guide.UiTarget(ShowSparks, Guide.tooltip?.background, "Background", "Background",
            TutorialArrowDirection.Top, Replica(Rodivav, "TutMap1"));
    }

    void ShowSparks()
    {
        var bar = MainQuestWorldmapProgress.instance!;
        bar.Increase();
        Guide.UiTarget(ShowCounter, bar.progress!.Thumb, null, null, TutorialArrowDirection.Top,
            Replica(Rodivav, "MagicRiftProgressTut"), Replica(Ovela, "SayMap5_2_Ovela"));
    }

    void ShowCounter() => Guide.SetUiTarget(counter, null, null, ShowMiddle, TutorialArrowDirection.Bottom, "SayMap8_15_Rodivav");

    void ShowMiddle() => Guide.WorldTarget(ShowGate, null, Replica(Mirel, "SayMap7_5_Mirel"));

    void ShowGate() => Guide.SetWorldTarget(null, null, ShowSwipe, "SayMap3_11_Rodivav", target: gate);

    void ShowSwipe()
    {
        // Cleared first, so that FinishTutorial finds no handler left over from an earlier step.
        Guide.onClose = null;
        Guide.FinishTutorial();
        Guide.SwipeTutorial();
    }
}
