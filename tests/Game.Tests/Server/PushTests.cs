namespace Mirelglow.Tests;

public class PushTests
{
    static void ReceiveLetter(string id) =>
        The.paymentService!.ProcessGift(new GiftResponse { id = id, uid = "", type = GiftType.MESSAGE, data = "Hello" });

    static int Mailboxes => IngamePopupGeneral.popups.Count(popup => popup is MailBoxPopup { popupShown: true });

    [Test]
    public void A_letter_of_the_server_opens_one_mailbox_when_the_characters_have_spoken()
    {
        using var host = Travel.Open("Map2", reached: 4);
        host.Until(() => The.paymentService != null);
        FCMBridge.Register();
        DialoguePopup.Say(null, Guiding.Mirel);
        host.UntilPopup<DialoguePopup>();
        ReceiveLetter("1");
        host.Run(60);
        Assert.That((The.progress!.mailbox.Count(), Mailboxes), Is.EqualTo((1, 0)));

        host.TapAnywhere();
        var mailbox = host.UntilPopup<MailBoxPopup>();
        ReceiveLetter("2");
        host.Run(60);
        Assert.That((mailbox.items.Count, Mailboxes), Is.EqualTo((2, 1)));
    }

    [Test]
    public void What_the_server_sends_during_a_level_waits_for_the_map()
    {
        using var host = Travel.Open("Map2", reached: 4);
        host.Until(() => The.paymentService != null);
        FCMBridge.Register();
        The.scenesLogic.LoadLevel(ProgressLogic.GetNextUnlockedLevel()!);
        host.UntilScene("Game");
        ReceiveLetter("1");
        ScheduledTasks.ProcessExtraVideoAds(taskId: 1, rubies: 5);
        host.Run(120);
        Assert.That((The.progress!.mailbox.Count(), Mailboxes, IsVideoOffered()), Is.EqualTo((1, 0, false)));

        The.scenesLogic.LoadWorldMapScene();
        host.UntilScene("Map2");
        var first = host.UntilPopup<IngamePopupGeneral>();
        Assert.That(Mailboxes == 1, Is.Not.EqualTo(IsVideoOffered()), "one after the other");
        first.Close();
        Online.Pass(10);
        Assert.That(IngamePopupGeneral.PopupsShown(), Is.False, "and not in a row");
        host.Until(() => first is MailBoxPopup ? IsVideoOffered() : Mailboxes == 1);

        static bool IsVideoOffered() => IngamePopupGeneral.GetCurrentPopupByType(nameof(ConfirmPopup)) != null;
    }
}
