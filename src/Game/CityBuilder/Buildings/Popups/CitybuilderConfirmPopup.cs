/*
 * Fills a confirm popup with a building's picture, price, building time and buttons.
 * ShowPopupBuilding opens it and sets what follows from the kind alone. AddRequirement turns each
 * needed resource into one price entry, and ShowTerms sets the time and decides which button is
 * seen.
 */
namespace Mirelglow;

/// <summary>Offers a building: what it gives, what it costs and how long it takes.</summary>
public sealed class CitybuilderConfirmPopup : ContainerPopup<CitybuilderConfirmPopup>
{
    public required RecipeButtonIcon pricePrefab;
    public required LabelWidget duration, confirmLabel;
    /// <summary>Says where to get what is missing.</summary>
    public required SceneObject shortage;

    /// <summary>
    /// Gives null when the popup could not be shown, so check the result before adding a price or
    /// terms.
    /// </summary>
    public static CitybuilderConfirmPopup? ShowPopupBuilding(BuildingKind buildingKind, Action onConfirm)
    {
        if (ShowPopup(onClose: null) is not { } popup) return null;
        popup.SetTitle(buildingKind);
        popup.SetImage(buildingKind);
        popup.SetActionOnButton1(onConfirm);
        popup.SetDescriptionByText("", null);
        return popup;
    }

    /// <param name="isAffordable">Otherwise the only button is the one that closes.</param>
    public void ShowTerms(BuildingKind kind, bool isAffordable)
    {
        // Without a config the labels and buttons stay as they were.
        if (The.buildingSetup.GetBuildingConfig(kind) is not { } config) return;
        int seconds = config.GetConstructionTime(1);
        duration.Text = seconds > 0
            ? Localization.Format("ConstructionTime", LanguageUtils.ToFullStringTime(seconds))
            : Localization.Get("ConstructionAtOnce");
        confirmLabel.Text = config.scenario == BuildingScenarioKind.Remove
            ? Localization.Get("ConstructionClear")
            : Localization.Get("ConstructionBegin");
        button1?.Owner.Active = isAffordable;
        CloseButton?.Owner.Active = shortage.Active = !isAffordable;
    }

    protected override void AddRequirement(Resource need, string text)
    {
        // Picks icon, price and stock by the type of the need. Goods give their price as their
        // stock, so they are never marked short here. Types without a case of their own count as
        // fully held if Fits(1) is true, and as 0 if not.
        var (icon, count, held) = need switch
        {
            ResourceBlueprint plans => ("price-blueprint", plans.count, CitybuilderInterface.GetBlueprint()),
            ResourceGoods goods => ($"price-{goods.goodsKind}", goods.count, goods.count),
            ResourceCollectable things =>
                (EnumText.Name(things.GetKind()), things.count, CitybuilderInterface.GetCollectibleCount(things.GetKind())),
            _ => (need.GetIconName(), need.GetCount(), need.Fits(1) ? need.GetCount() : 0),
        };
        var price = AddChild(uiContainer!, pricePrefab);
        // With 3 held of 5 the entry reads "3/5" and is marked short; with 5 or more held it reads
        // just "5".
        price.Show(icon, held < count ? $"{held}/{count}" : $"{count}", isShort: held < count);
        uiContainer!.Get<Grid>()?.Reposition();
    }
}
