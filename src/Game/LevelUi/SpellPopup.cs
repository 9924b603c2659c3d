namespace Mirelglow;

/// <summary>Offers a booster that the player has.</summary>
public static class SpellPopup
{
    public static void ShowPopup(SpellKind spell, Action? onClose, bool showBuyPopup, bool instantCast, bool castDialogAfterBuy, bool onlyUse, bool showFinger, int spellLevel) =>
        onClose?.Invoke();
}
