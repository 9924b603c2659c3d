namespace Mirelglow;

public enum RewardPanelType { Rewards = 0, Resources = 1 }

/// <summary>What a level gives, or which materials of the village can be gathered in it.</summary>
public sealed class RewardPanel : RewardPanelAbstract
{
    static readonly (ColorKind Colour, string Sprite)[] resources =
    [
        (ColorKind.ResourceWood, "WoodCollectable"), (ColorKind.ResourceIron, "NormalResourceIron"),
        (ColorKind.ResourceCoal, "NormalResourceCoal"), (ColorKind.ResourceStone, "NormalResourceStone"),
    ];

    public RewardPanelType type;
    /// <summary>Also shows, dimmed, the materials that the level hasn't got.</summary>
    public bool displayDisabledIcons;

    public override void Sync(LevelConfigAbstract? level)
    {
        if (type == RewardPanelType.Rewards)
        {
            base.Sync(level);
            return;
        }
        var items = new List<RewardItemsList>();
        foreach (var (colour, sprite) in resources)
        {
            bool isThere = (level as LevelConfig)?.ContainsColour(colour) ?? false;
            if (isThere || displayDisabledIcons && level is LevelConfig) items.Add(new RewardItemsList(sprite, 0, disabled: !isThere));
        }
        if (items.Count == 0) DisableRewardPanel();
        else SetValues(items, null, null);
    }
}
