namespace Mirelglow;

/// <summary>Sells a booster for rubies or an advertisement.</summary>
public static class BuySpellPopup
{
    public static void ShowPopup(SpellKind spell, bool castDialogAfterBuy, Action? onClose, bool onlyUse, bool showFinger, bool onLose) => onClose?.Invoke();
}
