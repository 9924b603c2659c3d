/*
 * Adds one sample, which All finds by its attribute through reflection.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<BuyOrEarnStarsPopup>] static void StarsMissing() => BuyOrEarnStarsPopup.ShowPopup(3, null);
}
