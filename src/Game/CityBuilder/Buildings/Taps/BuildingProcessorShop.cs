namespace Mirelglow;

/// <summary>When nothing waits, it opens what its kind has to offer.</summary>
/// <param name="recipes">What a workshop makes.</param>
public sealed class BuildingProcessorShop(params string[] recipes) : BuildingProcessor
{
    public override bool OnClick(BuildingConfig config, BuildingProgress progress) =>
        base.OnClick(config, progress) || Open(() => ShowOffer(progress));

    // The inn always has something ready, and a tap must get through to its film.
    public override bool HasRegularProductionBeenDone(BuildingConfig config, BuildingProgress progress) =>
        progress.buildingKind != BuildingKind.Saloon && base.HasRegularProductionBeenDone(config, progress);

    void ShowOffer(BuildingProgress progress)
    {
        switch (progress.buildingKind)
        {
            case BuildingKind.Saloon: BuildingVideoAds.ShowPopup(Localization.Get("watch_for_money"), null); break;
            case BuildingKind.Bank: BuildingInfoPopup.ShowPopup(progress); break;
            case BuildingKind.Workshop:
                BuildingShopPopup.ShowPopup(popup => popup.AddHelperButtons(progress.buildingKind, progress, recipes), null);
                break;
            case BuildingKind.Shop: BuyScreenNew.ShowPopup(TabType.Lives, null); break;
            case BuildingKind.WoodenSign: MailBoxPopup.ShowPopup(); break;
            case BuildingKind.Casino: ShowEmpty(Localization.Get("EmptyCasino")); break;
            case BuildingKind.School: ShowEmpty(Localization.Get("EmptySchool")); break;
        }
    }

    static void ShowEmpty(string header) =>
        SmallItemPopup.Tell(Icons.Warning, header, Localization.Get("NothingHereYet"));
}
