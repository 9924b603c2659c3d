namespace Mirelglow;

/// <summary>The screen of all places. Its first view shows worlds; a tap on one opens the second, with the campaigns in each.</summary>
[HookOrder(-100)]
public sealed partial class CampaignScreen : Component
{
    public const int WorldView = 0, RoomView = 1;

    sealed class Memory
    {
        public Campaign Campaign;
        public int Group, View;
        public bool IsShrunk, ShowsEnd;
    }

    static Memory Kept => Host.Current.State<Memory>();

    /// <summary>The screen opens on the world of this campaign; none stands for the furthest.</summary>
    public static Campaign activeCampaign { get => Kept.Campaign; set => Kept.Campaign = value; }
    public static int activeGroup { get => Kept.Group; set => Kept.Group = value; }
    public static int activeScreen { get => Kept.View; set => Kept.View = value; }

    /// <summary>The worlds' cards are small: the rooms are shown, or about to be.</summary>
    public static bool grid { get => Kept.IsShrunk; set => Kept.IsShrunk = value; }

    /// <summary>The next opening shows <see cref="endScreen"/> instead.</summary>
    public static bool endOn { get => Kept.ShowsEnd; set => Kept.ShowsEnd = value; }

    public List<CampaignGroup> groups = [];
    public required CardStrip strip;
    public SceneObject? endScreen;
    public LabelWidget? headerLabel;
    public Button? back, prevButton, nextButton;

    /// <summary>The worlds' cards keep their size, and the rooms are the only view.</summary>
    public bool singleSizePanels;

    protected override void OnCreated()
    {
        // Before the cards, which read both when they are created.
        GlobalLogic.CheckGameKind();
        AllLevels.InitializeLevels();
        Saves.LoadSaveOrCreateNew();
        var furthest = ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal);
        if (activeCampaign == Campaign.None) activeCampaign = furthest;
        foreach (var group in groups) SetUpWorld(group.world, furthest);
        if (strip.pages is { } pages)
        {
            nextButton?.OnClick.Set(pages.NextPage);
            prevButton?.OnClick.Set(pages.PreviousPage);
        }
        back?.OnClick.Set(GoBack);
        Init();
        if (The.config.HasFlag(Flag.DailyQuestsEnabled)) DailyQuestHandler.GetPlayerDailyQuests(null);
    }

    protected override void OnSceneStart()
    {
        Music.Play(MusicTrackKind.MainMenu);
        SetPercent();
        strip.pages?.Show(activeGroup, instantly: true);
        NotifyScroll();
        ShowWorlds(areSmall: grid || singleSizePanels);
        if (!endOn) return;
        endOn = false;
        if (endScreen != null) (endScreen.Active, Owner.Active) = (true, false);
    }

    void SetUpWorld(CampaignGroupsButton world, Campaign furthest)
    {
        world.defaultPosition = world.Owner.LocalPosition;
        if (world.campaign <= activeCampaign && activeCampaign <= world.toCampaign) activeGroup = world.group;
        world.enabledPanel?.Active = world.campaign <= furthest;
        world.disabledPanel?.Active = world.campaign > furthest;
        world.button?.OnClick.Set(TapWorld);
    }

    public void Init()
    {
        foreach (var card in groups.SelectMany(group => group.Cards))
        {
            card.campaignScreen = this;
            card.button?.OnClick.Set(card.StartCampaign);
        }
        ScaleNextPrevButtonsFloat();
    }

    public void SetPercent() => strip.SetIndex(activeGroup, groups.Count);
    public float GetCurrentIndexFloat() => strip.Position(groups.Count);
    public int GetCurrentIndex() => strip.Index(groups.Count);
    public SceneObject? GetButton(int i) => groups.ElementAtOrDefault(i)?.Owner;

    public void InitCampaign() => ScaleNextPrevButtonsFloat();
    public void SyncNextPrevButtons(int index) => strip.Reach(index);

    /// <summary>The handler of the strip's bar.</summary>
    public void NotifyScroll()
    {
        strip.MoveMarker();
        ScaleNextPrevButtonsFloat();
        SyncNextPrevButtons(GetCurrentIndex());
    }

    public void ScaleNextPrevButtonsFloat()
    {
        if (!strip.prevNextSizeChange) return;
        for (int i = 0; i < groups.Count; i++) strip.Scale(GetButton(i), i, groups.Count);
    }

    public void DisableAllButtons()
    {
        foreach (var group in groups) group.world.Disable();
    }
}
