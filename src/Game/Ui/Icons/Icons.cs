/*
 * Lists the icons and sizes that IconsHelper turns into sprite names; an icon's number can serve
 * as array index.
 */
namespace Mirelglow;

public enum Icons
{
    VIP = 0,
    Life = 1,
    AddLife = 2,
    Gold = 3,
    Ruby = 4,
    Gift = 5,
    Key = 6,
    Time = 7,
    LifeBroken = 8,
    LifeUnlimited = 9,
    Star = 10,
    Mail = 11,
    Accept = 12,
    Reject = 13,
    Warning = 14,
    Friend = 15,
    RubyBig = 16,
    NoAds = 17,
}

public enum IconSize { Normal = 0, Big = 1, Small = 2, Font = 3 }
