namespace Mirelglow;

using static EQuestType;
using static Face;
using static Lines;
using static Scenery;

/// <summary>Crystal Stream: the Guild hears Mirel, sets her a puzzle, and begins its tally.</summary>
public sealed class GameEventSetupMirel5 : Chapter
{
    public GameEventSetupMirel5(GameEventHandlerContainer container) : base(container, Campaign.FifthCampaign)
    {
        AfterWins(leadsOn: true);
        Before(1, Arrive);
        AfterLast(static () => Finish(MirelObjective9));
    }

    static void Arrive()
    {
        Finish(MirelHat);
        Start(MirelObjective9);
        Say(then: BeginTally, Clip(MirelMagic3),
            Sindrev("SayMap5_1_Sindrev", Neutral), Ovela("SayMap5_2_Ovela"), Torvek("SayMap5_3_Torvek", Neutral),
            Torvek("SayMap5_4_Torvek"), Ovela("SayMap5_5_Ovela"));
    }

    static void MarkLevel() => Gyro.instance?.Highlight(Gyro.instance.GetLevelButtonGo(Gyro.NextLevel), LevelMarker);

    static void BeginTally()
    {
        MarkLevel();
        if (!IsNew(MirelMagicRealmMain)) return;
        Start(MirelMagicRealmMain);
        MainQuestWorldmapProgress.instance?.StartAnimatePlacement(ExplainTally);
    }

    static void ExplainTally()
    {
        // The player may have opened something while the bar came, and the step would keep that from closing.
        if (IngamePopupGeneral.PopupsShown() || Overlay.instance is not { } overlay) return;
        if (MainQuestWorldmapProgress.instance?.progress?.Owner.Child("blow") is not { } spark) return;
        overlay.clickAnywhere = true;
        Overlay.tutorialAcive = true;
        RemoveTip();
        overlay.UiTarget(ShowTip, spark, "blow", "blow", TutorialArrowDirection.Right, Rodivav("MagicRiftProgressTut"));
    }

    /// <summary>Spare: a shorter hearing.</summary>
    public void Quest_12() => Before(1, static () => Say(then: MarkLevel, Sindrev("SayMap5_1_Sindrev"), Mirel("SayMap5_2_Mirel")));

    /// <summary>Spare: a third spell, which the quest table would have to hold.</summary>
    public static void Quest_13()
    {
        if (!IsNew(MirelMagic3)) return;
        Start(MirelMagic3);
        InventoryButton.instance?.highlight?.Active = true;
    }
}
