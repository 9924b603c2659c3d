namespace Mirelglow;

/// <summary>What friends send each other. Stored and sent by name.</summary>
public enum GiftType
{
    LIFE = 0,
    /// <summary>Asks for a life.</summary>
    GIFT = 1,
    ACCEPT = 2,
    REJECT = 3,
    /// <summary>Asks for a key.</summary>
    UNLOCK = 4,
    UNLOCK_ACCEPTED = 5,
    MESSAGE = 6,
    ITEM_REQUEST = 7,
    ITEM_RESPONSE = 8,
}
