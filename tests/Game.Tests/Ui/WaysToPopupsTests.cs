namespace Mirelglow.Tests;

/// <summary>Who decides which popup the player sees.</summary>
public class WaysToPopupsTests : PopupSceneTest
{
    [SetUp]
    public void Open()
    {
        AllLevels.InitializeLevels();
        The.progress = The.setup.CreateDefaultSave();
        The.gameKind = GameKind.Campaign;
        Wealth.Init();
        Wealth.CheckAndGiveLives();
    }

    static string Shown => IngamePopupGeneral.GetLastVisiblePopup()?.GetType().Name ?? "";

    [TestCase(Campaign.FirstCampaign, 1, false, "DifficultySelectorPopup")]
    [TestCase(Campaign.FirstCampaign, 2, false, "", Description = "Not open yet")]
    [TestCase(Campaign.FirstCampaign, 2, true, "DifficultySelectorPopup", Description = "Developers may try any level")]
    public void A_level_opens_what_its_state_calls_for(Campaign campaign, int index, bool isDeveloper, string popup)
    {
        if (isDeveloper) The.gameKind = GameKind.Dev;
        GuiBase.TryShowDifficultySelectorPopup(new CampaignLevelIndex(campaign, index), false, null);
        host.Run(2);
        Assert.That(Shown, Is.EqualTo(popup));
    }

    [Test]
    public void A_kind_of_gift_is_shown_once()
    {
        var message = new GiftResponse { type = GiftType.MESSAGE, data = "[ff0000]Hello[-] " + new string('!', 500) };
        host.Log.AllowError("Got gift responce: MESSAGE");
        GuiBase.GiftResponsePopups(message, [message], null);
        string text = Travel.TopPopup<ConfirmPopup>().Header!.Text;
        Assert.That((text[..7], text.Length), Is.EqualTo(("Hello !", 301)), "plain and short, whatever the friend wrote");
        GuiBase.GiftResponsePopups(message, [message], null);
        Assert.That(IngamePopupGeneral.GetAllPopupCount(), Is.EqualTo(1));
    }

    [Test]
    public void Older_popups_stand_aside_as_tiles()
    {
        GuiSettings.instance!.EnablePopupTiles = true;
        ConfirmPopup.ShowPopup("first", null);
        var first = IngamePopupGeneral.GetLastVisiblePopup()!;
        host.Run(30);
        ConfirmPopup.ShowPopup("second", null);
        var second = IngamePopupGeneral.GetLastVisiblePopup()!;
        host.Run(60);
        Assert.That((first.GetAnimationObject().LocalPosition.X, second.GetAnimationObject().LocalPosition.X,
            first.IsInFocus(), second.IsInFocus()),
            Is.EqualTo((-2160f, 0f, false, true)));
        second.Close();
        host.Run(90);
        Assert.That((first.GetAnimationObject().LocalPosition.X, first.IsInFocus()), Is.EqualTo((0f, true)));
    }
}
