using System.Collections;

namespace Mirelglow;

/// <summary>A place on a screen for a small banner. It stays empty while there are none.</summary>
public sealed class HouseAdLoader : Component
{
    const float SecondsBetweenLooks = 1;

    public required HouseAdNew houseAdPrefab;
    /// <summary>Marks the place for whoever lays out the screen.</summary>
    public Widget? houseAdPrefabFake;
    public int width = 200, height = 166;
    public string place = "";

    protected override void OnCreated() => houseAdPrefabFake?.Owner.Active = false;
    protected override void OnSceneStart() => StartRoutine(ShowRoutine());

    // The screen with which a run begins is there before the server has named where banners come from.
    IEnumerator ShowRoutine()
    {
        while (!TarvikHelper.ShowHouseAdsNow(HouseAdsManager.HouseAdType.SmallImage)) yield return Wait.For(SecondsBetweenLooks);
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
