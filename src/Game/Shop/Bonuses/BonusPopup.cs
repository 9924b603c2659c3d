/*
 * Announces a received bonus in a popup of its kind and passes on what has to happen when that
 * popup closes. The static ShowPopup of each kind hands Show a closure that calls SetBonus; Show
 * gets the popup from Take, fills it and starts its animation. Take also serves the calendar
 * popups, which fill themselves. The onClose callback either travels with the popup or runs at
 * once where there is none, so callers can chain the next step to it without checking.
 */
namespace Mirelglow;

/// <summary>Tells the player of a bonus of one kind.</summary>
public abstract class BonusPopup : IngamePopup
{
    public LabelWidget? PopupName;

    /// <summary>One of these, or the calendar, is on the screen: the next bonus has to wait.</summary>
    public static bool IsAnyShown =>
        popups.Exists(static popup => popup is (BonusPopup or DailyBonusPopup or DailyBonusCollectPopup) and { popupShown: true });

    protected static string Gender => LanguageUtils.GetGender(Friends.GetMyGender());

    protected static string WithIcons(BonusResponse bonus) => RewardHelper.GetRewardName(bonus, icons: true, addAmount: true);
    protected static string InWords(BonusResponse bonus) => RewardHelper.GetRewardName(bonus, icons: false, addAmount: true);

    /// <summary>
    /// A popup that is not shown yet. Without one it counts as closed at once: closing pays, and nobody may lose a
    /// bonus for want of a popup.
    /// </summary>
    internal static T? Take<T>(Action? onClose) where T : IngamePopup
    {
        if (PrefabLibrary.GetPopupIfAny<T>() is { } popup)
        {
            // Replaces whatever callback the popup carried before, also when the new one is null.
            popup.onClose = onClose;
            return popup;
        }
        Log.Warning("Popup not found: " + typeof(T).Name);
        onClose?.Invoke();
        return null;
    }

    protected static void Show<T>(Action<T> fill, Action? onClose) where T : BonusPopup
    {
        // When Take finds no popup it has already run onClose, so nothing may call it again here,
        // and fill is skipped.
        if (Take<T>(onClose) is not { } popup) return;
        // The texts and sprites are set before the animation starts, so the popup doesn't appear
        // with those of an earlier bonus.
        fill(popup);
        popup.StartAnimation();
    }

    protected override void AfterStartAnimation() => SoundUtils.PlaySound(Assets.Load<AudioClip>("bonus-received"));
}

public sealed class BonusPopupRuby : BonusPopup
{
    public LabelWidget? amountLabel;

    public static void ShowPopup(BonusResponse bonusResponse, Action? onClose) =>
        Show<BonusPopupRuby>(popup => popup.SetBonus(bonusResponse), onClose);

    public void SetBonus(BonusResponse bonus)
    {
        PopupName?.Text = Localization.Format("GiftGotRuby", WithIcons(bonus), Gender);
        amountLabel?.Text = InWords(bonus);
    }
}

public sealed class BonusPopupGold : BonusPopup
{
    public static void ShowPopup(BonusResponse bonusResponse, Action? onClose) =>
        Show<BonusPopupGold>(popup => popup.SetBonus(bonusResponse), onClose);

    public void SetBonus(BonusResponse bonus) => PopupName?.Text = Localization.Format("GiftGotGold", WithIcons(bonus));
}

public sealed class BonusPopupStars : BonusPopup
{
    public static void ShowPopup(BonusResponse bonusResponse, Action? onClose) =>
        Show<BonusPopupStars>(popup => popup.SetBonus(bonusResponse), onClose);

    public void SetBonus(BonusResponse bonus) => PopupName?.Text = Localization.Format("GiftGotStars", WithIcons(bonus));
}

public sealed class BonusPopupLife : BonusPopup
{
    /// <summary>
    /// Unlike the other kinds this one accepts a missing bonus: SetBonus then logs it and writes
    /// "0" for the amount, and onClose still goes with the popup.
    /// </summary>
    public static void ShowPopup(BonusResponse? bonusResponse, Action? onClose) =>
        Show<BonusPopupLife>(popup => popup.SetBonus(bonusResponse), onClose);

    public void SetBonus(BonusResponse? bonus)
    {
        if (bonus == null) Log.Info("Null bonus response!");
        PopupName?.Text = Localization.Format("GiftGotLife", bonus == null ? "0" : WithIcons(bonus), Gender);
    }
}

public sealed class BonusPopupArtifact : BonusPopup
{
    public SpriteWidget? ArtifactTexture;

    public static void ShowPopup(BonusResponse bonusResponse, Action? onClose) =>
        Show<BonusPopupArtifact>(popup => popup.SetBonus(bonusResponse), onClose);

    public void SetBonus(BonusResponse bonus)
    {
        // The reward's sprite name is first derived from the bonus, then passed through Sharpest,
        // as the booster popup does with the name it is given.
        ArtifactTexture?.SpriteName = RewardHelper.Sharpest(RewardHelper.GetRewardSpriteName(bonus));
        PopupName?.Text = Localization.Format("GiftGotArtifact", InWords(bonus));
    }
}

public sealed class BonusPopupBooster : BonusPopup
{
    public LabelWidget? amountLabel;
    public SpriteWidget? boosterImage;

    /// <param name="headerText">For the plain popup that stands in where this one is missing.</param>
    public static void ShowPopup(string spriteName, string headerText, Action? onClose, int amount = 1)
    {
        // Asked before Show, because Take would run onClose at once and show nothing. This way the
        // callback goes to just one of the two popups, and the player still sees the booster.
        if (PopupManager.PopupExists<BonusPopupBooster>())
        {
            Show<BonusPopupBooster>(popup => popup.SetBonus(spriteName, amount), onClose);
            return;
        }
        Log.Error("BonusPopupBooster not found! Showing simple popup!");
        RewardHelper.ShowPlainPopup(spriteName, headerText, onClose);
    }

    public void SetBonus(string spriteName, int amount)
    {
        boosterImage?.SpriteName = RewardHelper.Sharpest(spriteName);
        amountLabel?.Text = Numbers.Write(amount);
    }
}
