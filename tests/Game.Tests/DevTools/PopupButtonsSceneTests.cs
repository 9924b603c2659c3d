namespace Mirelglow.Tests;

public class PopupButtonsSceneTests
{
    Host host;
    PopupsTest scene;

    [SetUp]
    public void Open()
    {
        host = Host.Headless(scene: nameof(PopupsTest));
        host.Run(30);
        scene = Stage.First<PopupsTest>()!;
    }

    [TearDown] public void End() => host.Dispose();

    [Test]
    public void Its_buttons_lead_through_all_samples_in_one_run()
    {
        var faults = new List<string>();
        foreach (var sample in PopupSamples.All)
        {
            if (!scene.buttonList[sample.Popup].IsEnabled) faults.Add($"{sample.Popup.Name} is greyed out");
            scene.actions[sample.Popup]();
            if (IngamePopupGeneral.GetLastVisiblePopup()?.GetType() != sample.Popup) faults.Add($"{sample.Name} is not shown");
            host.Run(10);
            foreach (var popup in IngamePopupGeneral.popups.ToArray())
            {
                popup.onClose = null;
                popup.InstantHide(true);
            }
            host.Run(2);
        }
        Assert.That(faults, Is.Empty);
    }

    [Test]
    public void Popups_that_the_chosen_manager_lacks_are_greyed_out()
    {
        host.Input.Tap(scene.right.Child("In the game")!);
        Assert.That((scene.buttonList[typeof(BuyStarsPopup)].IsEnabled, scene.buttonList[typeof(BookPopup)].IsEnabled),
            Is.EqualTo((false, true)));
        host.Input.Tap(scene.buttonList[typeof(BookPopup)]);
        Assert.That(IngamePopupGeneral.GetLastVisiblePopup(), Is.TypeOf<BookPopup>());
    }

    [Test]
    public void The_chain_of_questions_and_the_waiting_gifts_come_to_an_end()
    {
        foreach (string button in new[] { "Chain", "Gifts" })
        {
            host.Input.Tap(scene.right.Child(button)!);
            Assert.That(IngamePopupGeneral.PopupsShown(), button);
            for (int press = 0; press < 10; press++)
            {
                host.Run(40);
                host.Input.Back();
            }
            Assert.That(IngamePopupGeneral.PopupsShown(), Is.False, button);
        }
    }

    [Test]
    public void Made_up_friends_begin_with_the_one_that_the_network_names()
    {
        var friends = FriendsTest.GetRandomFriendInfos();
        Assert.That(FriendsTest.GetSyncFriendsString(), Does.StartWith($"[{{\"uid\":\"{friends[0].uid}\""));
        Assert.That((friends.Count, friends[0].uid!.Length, friends[7].CanRequest(GiftType.LIFE)), Is.EqualTo((8, 40, false)));
        Assert.That(GuiTestUtils.GetRandomGifts(), Has.Count.InRange(1, 3));
        Assert.That(GuiTestUtils.GetRandomGiftResponse(GuiTestUtils.GetRandomGifts(), GiftType.MESSAGE).type, Is.EqualTo(GiftType.MESSAGE));
    }
}
