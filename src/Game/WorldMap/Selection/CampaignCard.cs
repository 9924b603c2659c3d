namespace Mirelglow;

/// <summary>What all cards of campaigns share: a face for each state, the stars and the levels.</summary>
public abstract class CampaignCard : Component
{
    public Campaign campaign;

    /// <summary>The face of an open campaign, and an inner part of it.</summary>
    public SceneObject? enabledPanel, enabledSubPanel;
    public SceneObject? disabledPanel, starPanel, completedObject;

    /// <summary>For the furthest open campaign: a face in place of the open one, and a mark.</summary>
    public SceneObject? activePanel, activeObject;
    public LabelWidget? stars, levelRange, campaignName;

    /// <summary>The part that grows, shrinks and fades.</summary>
    public SceneObject? scalePanel;
    public Button? button;
    public bool buttonAnimation;

    /// <summary>The stars' text carries their picture.</summary>
    public bool listStar = true;

    /// <summary>The place's pictures, healed and ruined.</summary>
    public SpriteWidget? openPicture, closedPicture;

    public abstract void Sync();
    public abstract void StartCampaign();

    protected bool IsUnlocked => The.progress != null && ProgressLogic.IsCampaignUnlocked(campaign);

    /// <summary>All but the stars, which each kind of card words in its own way.</summary>
    protected void Show(bool isOpen, bool isPressable)
    {
        bool isFurthest = isOpen && campaign == ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal);
        bool hasOwnFace = isFurthest && activePanel != null;
        activeObject?.Active = isFurthest;
        activePanel?.Active = hasOwnFace;
        enabledPanel?.Active = isOpen && !hasOwnFace;
        disabledPanel?.Active = !isOpen;
        starPanel?.Active = isPressable && !hasOwnFace;
        completedObject?.Active = isOpen && ProgressLogic.IsCampaignCompleted(campaign);
        SetPressable(isPressable);
        levelRange?.Text = CampaignTexts.LevelRange(campaign);
        if (campaignName != null) UIUtils.Localize(campaignName, CampaignTexts.NameKey(campaign));
        openPicture?.SpriteName = $"place-card-{(int)campaign}";
        closedPicture?.SpriteName = $"place-card-{(int)campaign}-ruined";
    }

    public void SetPressable(bool isPressable)
    {
        if (button != null) UIUtils.SetEnabled(button, isPressable);
    }

    /// <summary>A card was picked: this one answers no more.</summary>
    public void Disable()
    {
        foreach (var spring in Owner.AllInChildren<ButtonScale>(inactiveToo: true)) spring.Enabled = false;
        SetPressable(false);
    }

    /// <summary>Stands in the middle of its strip at once.</summary>
    public void CenterCampaignButton() => InParents<ScrollPages>(inactiveToo: true)?.Show(Owner, instantly: true);

    /// <summary>For a press on a card at the side: it slides to the middle.</summary>
    public void SlideToMiddle() => InParents<ScrollPages>()?.Show(Owner);
}
