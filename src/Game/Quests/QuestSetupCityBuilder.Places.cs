namespace Mirelglow;

// Where the player finds what a quest asks for. A tap on the map's tip turns the camera there, or opens the right map.
public abstract partial class QuestSetupCityBuilder
{
    static readonly IReadOnlyDictionary<CollectibleKind, Campaign> locationQuestItems = new Dictionary<CollectibleKind, Campaign>
    {
        [CollectibleKind.OrangeJuice] = Campaign.SecondCampaign,
        [CollectibleKind.CoalDust] = Campaign.FourthCampaign,
        [CollectibleKind.TestTube] = Campaign.EighthCampaign,
    };

    static readonly IReadOnlyDictionary<EQuestType, Campaign> locationItems = new Dictionary<EQuestType, Campaign>
    {
        [EQuestType.MirelObjective20] = Campaign.SecondCampaign,
        [EQuestType.MirelObjective21] = Campaign.SecondCampaign,
        [EQuestType.MirelObjective22] = Campaign.SecondCampaign,
    };

    static readonly IReadOnlyDictionary<EQuestType, Campaign> locationSpells = new Dictionary<EQuestType, Campaign>
    {
        [EQuestType.MirelPotion0] = Campaign.FirstCampaign,
        [EQuestType.MirelPotion1] = Campaign.SecondCampaign,
        [EQuestType.MirelPotion2] = Campaign.SeventhCampaign,
        [EQuestType.MirelPotion3] = Campaign.EighthCampaign,
        [EQuestType.MirelPotion4] = Campaign.NinthCampaign,
        [EQuestType.MirelMagic1] = Campaign.ThirdCampaign,
        [EQuestType.MirelMagic2] = Campaign.FourthCampaign,
    };

    /// <summary>To the player's next level, which may lie behind the gate of the quest's own map.</summary>
    static Action? GetLevelAction(EQuestType quest, Campaign campaign) =>
        quest == EQuestType.None ? null : At(campaign, Scenery.LeadToLevel);

    /// <summary>To the thing on the map.</summary>
    static Action? GetResourceAction(CollectibleKind collectible) =>
        locationQuestItems.TryGetValue(collectible, out var campaign)
            ? At(campaign, () => TurnTo(CitybuilderMapLogic.GetCollectibleTransform(collectible))) : null;

    /// <summary>To the thing on the map, or into the window that brews and casts.</summary>
    static Action? GetSpellsAction(EQuestType quest, string? recipe)
    {
        if (locationItems.TryGetValue(quest, out var itemCampaign))
            return At(itemCampaign, () => TurnTo(CitybuilderMapLogic.GetItemListener(quest)));
        return locationSpells.TryGetValue(quest, out var campaign) ? At(campaign, () => OpenWindowOf(recipe)) : null;
    }

    /// <summary>On another map the player has to go there first.</summary>
    static Action At(Campaign campaign, Action action) =>
        () =>
        {
            if (The.scenesLogic.GetLevelsCampaign() == campaign) action();
            else GoToSceneDelegate(campaign);
        };

    static void GoToSceneDelegate(Campaign campaign) => The.scenesLogic.LoadWorldMapScene(campaign);

    static void TurnTo(SceneObject? thing) => Gyro.instance?.RotateTowards(thing, Gyro.NoHighlight);

    static void OpenWindowOf(string? recipe)
    {
        if (string.IsNullOrWhiteSpace(recipe) || IngamePopupGeneral.PopupsShown()) return;
        if (Recipe.IsSpell(recipe)) InventoryPopup.ShowPopup(TabType.Custom2, null);
        else if (Recipe.IsPotion(recipe)) PotionPopup.ShowPopup(null);
    }
}
