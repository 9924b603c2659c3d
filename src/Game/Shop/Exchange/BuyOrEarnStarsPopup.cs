namespace Mirelglow;

/// <summary>A potion or a spell needs more stars than the player has: win them in levels, or buy exactly those that are missing.</summary>
public sealed class BuyOrEarnStarsPopup : IngamePopup
{
    public required Button playLevelsButton, buyStarsButton;
    public LabelWidget? description, starCount, starPrice;
    [NotStored] public int missingStars;

    public static bool PopupExists() => PopupManager.PopupExists<BuyOrEarnStarsPopup>();

    /// <summary>In a scene without the popup, <paramref name="onClose"/> runs at once.</summary>
    public static BuyOrEarnStarsPopup? ShowPopup(int missingStars, Action? onClose)
    {
        if (PrefabLibrary.GetPopupIfAny<BuyOrEarnStarsPopup>() is not { } popup)
        {
            onClose?.Invoke();
            return null;
        }
        popup.onClose = onClose;
        popup.missingStars = missingStars;
        popup.Init();
        popup.StartAnimation();
        return popup;
    }

    public void Init()
    {
        int price = missingStars * The.rubySetup.StarToRubyRatio;
        description?.Text = Localization.Format("notEnoughStars", missingStars, price);
        starCount?.Text = $"{missingStars}";
        starPrice?.Text = $"{price}";
        playLevelsButton.OnClick.Set(() => The.scenesLogic.LoadIncompletedLevel());
        buyStarsButton.OnClick.Set(Buy);
    }

    void Buy()
    {
        if (IsPopupNotShownOrInHidingProcess()) return;
        if (!Integration.ConvertRubiesToBonusStarReward(missingStars))
        {
            PopupManager.OpenShop(ShopFocusType.Ruby, null);
            return;
        }
        RewardFlight.Start(new Reward(RewardType.STARS, missingStars));
        Close();
    }
}
