namespace Mirelglow;

/// <summary>A place on a screen for a small banner. It stays empty while there are none.</summary>
public sealed class HouseAdLoader : Component
{
    public required HouseAdNew houseAdPrefab;
    /// <summary>Marks the place for whoever lays out the screen.</summary>
    public Widget? houseAdPrefabFake;
    public int width = 200, height = 166;
    public string place = "";

    protected override void OnCreated()
    {
        houseAdPrefabFake?.Owner.Active = false;
        if (!TarvikHelper.ShowHouseAdsNow(HouseAdsManager.HouseAdType.SmallImage)) return;
        var banner = AddChild(Owner, houseAdPrefab);
        banner.bwidth = width;
        banner.bheight = height;
        banner.place = place;
    }

    public void SyncSize()
    {
        if (houseAdPrefabFake is { } fake) (fake.Width, fake.Height) = (width, height);
    }
}
