/*
 * Ties each achievement to the game event that can complete it. Activate in the base class
 * registers the object under ListensTo, and Handle then reacts: the simple kinds complete at once,
 * the booster kind counts, the map kind marks a step and the campaign kind checks the saved stars.
 * Completion goes through SetCompleted, which reports the id to AchievementsManager.
 */
namespace Mirelglow;

/// <summary>All stars of one campaign.</summary>
public sealed class AchievementLevelCompleted : Achievement
{
    const int AllStars = 3;

    [Json] public Campaign campaign;

    public AchievementLevelCompleted() { }
    public AchievementLevelCompleted(string id, Campaign campaign) : base(id) => this.campaign = campaign;

    protected override GameEventKind ListensTo => GameEventKind.LevelWin;

    public override void Handle(GameEvent? e)
    {
        // The event is not read; any win has the whole campaign checked again. The count must be
        // above 0 because All is true for an empty range. A level without a record gives null,
        // which fails the comparison, so stars of 3, 3 and none do not complete.
        if (The.config.GetLevelCount(campaign) is > 0 and var levels && The.progress?.GetCampaignProgress(campaign) is { } played
            && Enumerable.Range(1, levels).All(level => played.levelProgress.GetValueOrDefault(level)?.stars >= AllStars)) SetCompleted();
    }
}

public sealed class AchievementPotionCreated : SimpleAchievement
{
    public AchievementPotionCreated() { }
    public AchievementPotionCreated(string id) : base(id) { }

    protected override GameEventKind ListensTo => GameEventKind.PotionCreated;
}

public sealed class AchievementSpellCast : SimpleAchievement
{
    public AchievementSpellCast() { }
    public AchievementSpellCast(string id) : base(id) { }

    protected override GameEventKind ListensTo => GameEventKind.SpellCast;
}

public sealed class AchievementWorldMapBoosterCollected : IncrementalAchievement
{
    public AchievementWorldMapBoosterCollected() { }
    public AchievementWorldMapBoosterCollected(string id, int requiredAmount) : base(id, requiredAmount) { }

    protected override GameEventKind ListensTo => GameEventKind.WorldMapItemBoosterCollected;

    public override void Handle(GameEvent? e) => Add(1);
}

/// <summary>Named things of the map were tapped.</summary>
public sealed partial class AchievementWorldMapItemInteraction : CheckListAchievement
{
    public AchievementWorldMapItemInteraction() { }
    public AchievementWorldMapItemInteraction(string id, IEnumerable<string> steps) : base(id, steps) { }

    protected override GameEventKind ListensTo => GameEventKind.WorldMapItemInteraction;

    public override void Handle(GameEvent? e)
    {
        // Taps on things outside the list are dropped here, before Mark would log them as unknown
        // steps.
        if (e is GameEventWorldMapInteraction tap && HasStep(tap.item)) Mark(tap.item);
    }
}
