namespace Mirelglow;

/// <summary>Buys something: what it costs, and in which currency.</summary>
public sealed class PriceButton : Component
{
    /// <summary>For whoever sets up the scene.</summary>
    public int maxIconSize = 60;
    public int currentPrice = 10;
    public RewardType type = RewardType.RUBIES;
    public SpellKind spellKind;
    public ArtifactKind artifactKind;
    public Button? button;
    public SpriteWidget? icon;
    public LabelWidget? label, price;
    [NotStored] public bool actionSet;

    public void SetPrice(int newPrice, RewardType newType)
    {
        (currentPrice, type) = (newPrice, newType);
        SetIcon();
        price?.Text = RewardHelper.GetRewardAmount(type, newPrice, doubleReward: false);
    }

    public void SetIcon() => icon?.SpriteName = IconsHelper.Convert(type, spellKind, artifactKind);

    public void SetText(string text) => label?.Text = text;

    /// <summary>The first action stays: a button that is filled again must not buy twice.</summary>
    public void SetAction(Action callback)
    {
        if (actionSet) return;
        actionSet = true;
        button?.OnClick.Set(callback);
    }

    public void Disable() => UIUtils.SetEnabled(button, false);
    public void Hide() => Owner.Active = false;
    public void Show() => Owner.Active = true;

    public void SetAutoFocus(IngamePopupGeneral popup)
    {
        Show();
        popup.SetAutoFocusButton(button?.Owner);
    }
}
