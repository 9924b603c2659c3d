namespace Mirelglow;

/// <summary>Shows the sign of the partner's money on its sprite, and hides where there is none.</summary>
public sealed class PaymentsCurrencyIcon : Component
{
    protected override void OnEnabled() => UpdateIcon();

    public void UpdateIcon() => Show(Get<SpriteWidget>());

    public static void Show(SpriteWidget? sprite)
    {
        if (sprite == null) return;
        string name = Payments.GetPartnerCurrencyIcon();
        UIUtils.SetSpriteName(sprite.Owner, name != "" && UIUtils.SpriteExists(sprite, name) ? name : "");
    }
}
