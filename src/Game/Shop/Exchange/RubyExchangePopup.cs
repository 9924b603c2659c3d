namespace Mirelglow;

/// <summary>Gives gold or stars for rubies. Too few of them lead to the shop, and back here.</summary>
public abstract class RubyExchangePopup : IngamePopup
{
    /// <summary>Runs after an exchange, in place of the message that tells of it.</summary>
    [NotStored] public Action? onConvert;

    /// <summary>Gold or stars.</summary>
    protected abstract RewardType Currency { get; }

    protected string Amount(int amount) => $"{Numbers.Write(amount)} {RewardHelper.GetFontIcon(Currency)}";
    protected static string Rubies(int amount) => Numbers.Write(amount) + " [ruby]";

    /// <summary>A copy that is not shown yet, or none.</summary>
    protected static T? Prepare<T>(Action? onClose, Action? onConvert) where T : RubyExchangePopup
    {
        if (PrefabLibrary.GetPopupIfAny<T>() is not { } popup)
        {
            Log.Info(typeof(T).Name + " not found!");
            return null;
        }
        popup.onClose = onClose;
        popup.onConvert = onConvert;
        return popup;
    }

    /// <param name="convert">Takes the rubies and gives the <paramref name="amount"/>, or answers false.</param>
    protected void Exchange(int amount, Func<bool> convert)
    {
        if (!IsOnTop) return;
        if (!convert())
        {
            PopupManager.OpenShop(ShopFocusType.Ruby, null);
            return;
        }
        GuiBase.UpdateAllResourceListeners();
        RewardFlight.Start(new Reward(Currency, amount));
        if (onConvert != null)
        {
            onConvert();
            Close();
        }
        else if (Currency == RewardType.GOLD) SmallItemPopup.ShowPopup(Icons.Gold, Localization.Format("GotGold", amount), Close);
        else SmallItemPopup.ShowPopup(Icons.Star, Localization.Format("GotStars", amount), Close);
    }
}
