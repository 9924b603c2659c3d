/*
 * Adds the villagers' errands to the quest table, each tied to a level of FirstCampaign, with
 * something to gather and a reward. AddDailyQuests passes each row through Daily, which builds and
 * tags the config, and then hangs a Configure_daily method on its start. That method opens the
 * quest popup through Announce, for Ed and Tim only after RecordsOf has shown progress records of
 * the expected kind.
 */
namespace Mirelglow;

using static EQuestType;

// Errands of the villagers, one a day. The table holds them only when they are added, which this game does not do.
public sealed partial class QuestSetup
{
    public void AddDailyQuests() => AddQuests(
        Daily(DailyBigJim, 85, [RandomGather(100)], AddGold(10)).OnStart(Configure_daily_BigJim),
        Daily(DailyEd, 90, [RandomGather(50), RandomGather(50)], AddGold(10)).OnStart(Configure_daily_Ed),
        Daily(DailyMiners, 90, [WoodR(50), StoneR(50)], AddBooster(SpellKind.None, 1)).OnStart(Configure_daily_Miners),
        Daily(DailyTim, 90, [RandomGather(100)], AddGold(10)).OnStart(Configure_daily_Tim));

    static QuestConfig Daily(EQuestType quest, int fromLevel, QuestCondition[] conditions, GameEventHandler reward) =>
        Quest(quest, Preconditions(LevelUnlocked(Campaign.FirstCampaign, fromLevel)), conditions,
            OnFinish(QuestResults(quest)), Results(reward))
            .SetTag(QuestTag.Daily);

    static void Configure_daily_BigJim() => Announce(DailyBigJim, CharacterKind.BigJim);
    static void Configure_daily_Miners() => Announce(DailyMiners, CharacterKind.Miners);

    static void Configure_daily_Ed()
    {
        // A quest without progress gives null, which fails the pattern just as a list of fewer
        // than two records does, and then no popup opens. Further records behind the two are
        // accepted.
        if (RecordsOf(DailyEd) is [QuestConditionProgressResourceGather, QuestConditionProgressResourceGather, ..])
            Announce(DailyEd, CharacterKind.Ed);
    }

    static void Configure_daily_Tim()
    {
        if (RecordsOf(DailyTim) is [QuestConditionProgressResourceGather, ..]) Announce(DailyTim, CharacterKind.Tim);
    }

    static List<QuestConditionProgress?>? RecordsOf(EQuestType quest) => The.questManager.GetQuestProgress(quest)?.conditions;

    static void Announce(EQuestType quest, CharacterKind asker) => QuestInfoPopup.ShowPopup(popup =>
    {
        popup.ShowQuests(EQuestType.None);
        popup.SetQuestType(quest);
        popup.SetImage(asker, Face.None);
    }, null, Pivot.Top);
}
