namespace Mirelglow.Tests;

public class PopupRegistryTests : PopupSceneTest
{
    [SetUp]
    public void Open()
    {
        PopupManager.Clear();
    }

    static CustomPopup Template(string name, int leastWidth = 0, bool isWide = false, int index = 0,
        string subType = "", params string[] alsoFor)
    {
        var template = Entity.Spawn(Assets.Load<SceneObject>("ui/Popup")!).Add<CustomPopup>();
        template.Owner.Active = false;
        (template.Name, template.minWideScreenWidth, template.wideScreen, template.popupIndex) = (name, leastWidth, isWide, index);
        (template.subTypeName, template.supportedPopups) = (subType, [.. alsoFor]);
        return template;
    }

    static string? Found(int index = 0, string subType = "") => PopupManager.GetPopup(typeof(CustomPopup), index, false, subType)?.Name;

    [TestCase(720, 1280, "tall")]
    [TestCase(1280, 800, "wide")]
    [TestCase(2560, 960, "widest")]
    public void The_template_that_fits_the_window_is_used(int width, int height, string expected)
    {
        PopupManager.AddRaw([Template("tall"), Template("wide", isWide: true), Template("widest", leastWidth: 2000)]);
        host.Resize(width, height);
        host.Run(4);
        Assert.That(Found(), Is.EqualTo(expected));
    }

    [Test]
    public void The_popups_of_a_scene_are_read_before_anybody_asks()
    {
        Stage.LoadScene(nameof(Scenes.Menu));
        host.Run(3);
        host.Run(4 * GuiSettings.instance!.popupManager!.Places.Count());
        Assert.That(PopupManager.popups.Keys, Does.Contain(typeof(ConfirmPopup)).And.No.Member(typeof(LiveLostPopup)));
    }

    [Test]
    public void Templates_are_told_apart_by_number_and_subtype()
    {
        PopupManager.AddRaw(
        [
            Template("first"), Template("second", index: 1), Template("a", subType: "a"), Template("b", subType: "x", alsoFor: ["a", "b"]),
        ]);
        Assert.That((Found(0), Found(1), Found(2), Found(5, "a"), Found(5, "b"), Found(0, "c")),
            Is.EqualTo(("first", "second", (string?)null, "a", "b", (string?)null)));
        PopupManager.AddRaw([Template("late", subType: "c")]);
        Assert.That(Found(0, "c"), Is.Null, "a full registry takes no more");
    }

    [Test]
    public void A_request_is_told_also_when_nothing_opens()
    {
        string told = "";
        PopupManager.OnPopupEvent += type => told += type;
        host.Log.AllowError("Cannot find popup from 0: CustomPopup");
        Assert.That(PrefabLibrary.GetPreloadedPopup<CustomPopup>(), Is.Null);
        Assert.That((told, PopupManager.PopupExists<CustomPopup>()), Is.EqualTo(("CustomPopup", false)));
    }

    [TestCase(ShopFocusType.Life, "icon-life-big")]
    [TestCase(ShopFocusType.Ruby, "icon-ruby-big")]
    public void A_wish_that_cannot_be_met_is_answered(ShopFocusType wish, string picture)
    {
        GuiSettings.instance!.popupManager!.ManualAwake();
        Wealth.Init();
        Wealth.Set(WealthType.LIVES, Wealth.GetMaxLives());
        The.partnerSetup.currentPartnerConfig.realMoneyPurchaseDisabled = true;
        if (wish == ShopFocusType.Ruby) PopupManager.OpenShopRuby(null);
        else PopupManager.OpenShop(wish, null);
        Assert.That((IngamePopupGeneral.GetLastVisiblePopup() as SmallItemPopup)?.PopupItem!.SpriteName, Is.EqualTo(picture));
    }
}
