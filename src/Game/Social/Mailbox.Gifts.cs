/*
 * Drops expired letters, then looks for the gift's id among the rest.
 */
namespace Mirelglow;

public sealed partial class Mailbox
{
    public bool Contains(GiftResponse gift)
    {
        Expire();
        return items.Exists(item => item.id == gift.id);
    }
}
