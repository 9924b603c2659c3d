namespace Mirelglow.Tests;

public class PushTests
{
    static void ReceiveLetter(string id) => The.paymentService!.ProcessGift(new GiftResponse { id = id, uid = "", type = GiftType.MESSAGE, data = "Hello" });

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
}
