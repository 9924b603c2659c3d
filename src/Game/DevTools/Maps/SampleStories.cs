namespace Mirelglow;

/// <summary>Tells chapters 10 to 18, which have neither maps nor levels: this map stands in for each of theirs.</summary>
[HookOrder(-200)]
public sealed class SampleStories : Component
{
    const Campaign First = Campaign.TenthCampaign, Last = Campaign.EighteenthCampaign;
    const int MostOpenings = 12;

    public required LabelWidget caption;

    Campaign place = First;
    int level;

    static GameEventHandlerContainer Rules => The.gameEventSetup.gameEventHandlerContainer;

    protected override void OnCreated()
    {
        GlobalLogic.CheckGameKind();
        // The shown place's own chapter stays silent.
        StoryOrder.IsTold = false;
        MadeUpProgress.TryReach(2);
        if (!HasRules(First, 1)) Register();
    }

    static void Register()
    {
        var tenth = new GameEventSetupMirel10(Rules);
        // Nobody else begins the search that all else there waits for.
        tenth.Quest_23();
        DormantChapter[] chapters =
        [
            tenth, new GameEventSetupMirel11(Rules), new GameEventSetupMirel12(Rules),
            new GameEventSetupMirel13(Rules), new GameEventSetupMirel14(Rules), new GameEventSetupMirel15(Rules),
            new GameEventSetupMirel16(Rules), new GameEventSetupMirel17(Rules), new GameEventSetupMirel18(Rules),
        ];
        foreach (var chapter in chapters) chapter.OnInitLevels();
    }

    static bool HasRules(Campaign place, int level) => Rules.GetEventConfig(new GameEventWorldMapOpenLocal(place, level)) != null;

    protected override void OnSceneStart() => CallLater(Next, 0.5f);

    /// <summary>The map opens again: with all done that the story has asked for, or else with the next level.</summary>
    public void Next()
    {
        StoryOrder.IsTold = true;
        if (!EndQuests()) Advance();
        caption.Text = $"{EnumText.Name(place)}, {level}";
        The.gameEventManager.Fire(new GameEventWorldMapOpenLocal(place, level));
    }

    void Advance()
    {
        do
        {
            if (++level > MostOpenings) (place, level) = (place == Last ? First : place + 1, 1);
        }
        while (!HasRules(place, level));
    }

    static bool EndQuests()
    {
        var asked = The.questManager.GetAllQuestProgresses()!.Keys.ToArray();
        foreach (var quest in asked) The.questManager.FinishQuest(quest);
        return asked.Length > 0;
    }
}
