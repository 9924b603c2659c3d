namespace Mirelglow;

/// <summary>What a level gives: one reward with its name, or several as a row of icons. It hides itself when there is nothing.</summary>
public abstract class RewardPanelAbstract : Component
{
    /// <summary>A row of icons even for a single reward.</summary>
    public bool useOnlyIcons;
    public LabelWidget? header, description;
    /// <summary>Takes a copy of <see cref="iconPrefab"/> for each reward.</summary>
    public Grid? grid;
    public RewardIcon? iconPrefab;
    public SpriteWidget? singleIcon;
    public LabelWidget? singleCount;
    /// <summary>Shown instead once the level's reward was given.</summary>
    public SceneObject? levelCompletedGo;

    readonly List<RewardIcon> icons = [];

    public virtual void Sync(LevelConfigAbstract? level)
    {
        if (level?.levelParameters is not { } place) return;
        bool isReceived = levelCompletedGo != null && ProgressLogic.IsRewardAlreadyReceived(level);
        levelCompletedGo?.Active = isReceived;
        if (isReceived || place.rewards.Count == 0)
        {
            DisableRewardPanel();
            return;
        }
        List<RewardItemsList> items =
            [.. place.rewards.Select(reward => new RewardItemsList(RewardHelper.GetRewardSpriteName(reward), reward.amount))];
        if (items.Count > 1 || useOnlyIcons) SetValues(items, null, null);
        else
        {
            var bonus = new BonusResponse(place.rewards[0]);
            SetValues(items, RewardHelper.GetRewardName(bonus, icons: false, addAmount: true),
                RewardHelper.GetRewardName(bonus, icons: true, addAmount: true));
        }
    }

    public void DisableRewardPanel() => Owner.Active = false;

    public void SetValues(List<RewardItemsList> items, string? headerText, string? descriptionText)
    {
        bool isRow = items.Count > 1 || useOnlyIcons;
        Owner.Active = true;
        if (header != null)
        {
            header.Owner.Active = headerText != null;
            header.Text = headerText ?? "";
        }
        description?.Owner.Active = !isRow;
        singleIcon?.Owner.Active = !isRow;
        grid?.Owner.Active = isRow;
        if (isRow)
        {
            ShowRow(items);
            return;
        }
        if (description != null && descriptionText != null) description.Text = descriptionText;
        singleIcon?.SpriteName = items[0].iconName;
        singleCount?.Text = Numbers.Write(items[0].count);
    }

    // Icons are kept for the next level.
    void ShowRow(List<RewardItemsList> items)
    {
        if (grid == null || iconPrefab == null) return;
        iconPrefab.Owner.Active = false;
        while (icons.Count < items.Count) icons.Add(AddChild(grid.Owner, iconPrefab));
        for (int i = 0; i < icons.Count; i++)
        {
            icons[i].Owner.Active = i < items.Count;
            if (i < items.Count) icons[i].Sync(items[i].iconName, items[i].count, items[i].disabled);
        }
        grid.Reposition();
    }
}
