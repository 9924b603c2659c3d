/*
 * Fills the booster popup just before a loss with the localized reason for it, and falls back to
 * the plain booster popup when no such template is found.
 */
namespace Mirelglow;

/// <summary>Offers a booster before a loss, and says what the loss would be for.</summary>
public sealed class PreLoseSpellPopup : SpellPopup
{
    public LabelWidget? loseTextLabel;

    public static bool PopupExists() => PopupManager.PopupExists<PreLoseSpellPopup>();

    public static void ShowPopup(LostCondition lostCondition, SpellKind spellKind, bool castDialogAfterBuy, Action? onClose)
    {
        if (PrefabLibrary.GetPopupIfAny<PreLoseSpellPopup>() is not { } popup)
        {
            Log.Warning("No PRELOSE SPELL POPUP found! - showing default spell popup");
            // The arguments pick the inherited ShowPopup, which still receives onClose, so the
            // caller gets its answer either way.
            ShowPopup(spellKind, onClose, castDialogAfterBuy: castDialogAfterBuy);
            return;
        }
        popup.SetSpellKind(spellKind);
        popup.onClose = onClose;
        popup.castDialogAfterBuy = castDialogAfterBuy;
        popup.SetLevel(The.levelAbstract);
        // This matters only when castDialogAfterBuy is true; otherwise a purchase just closes the
        // popup.
        popup.instantCast = true;
        popup.SetLostCondition(lostCondition);
        popup.StartAnimation();
    }

    public void SetLostCondition(LostCondition lostCondition) => loseTextLabel?.Text = Localization.Get(EnumText.Name(lostCondition));
}
