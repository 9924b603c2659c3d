namespace Mirelglow;

/// <summary>Opens the field for codes, in games that have them.</summary>
public sealed class PromoCodeButton : SimpleButton, IClickListener
{
    protected override void OnSceneStart() => Sync();
    public override void Sync() => Owner.Active = PromoCodePopup.PopupExists();

    public void OnClick() => PromoCodePopup.ShowPopup(Localization.Get("PromoWords"), "", null, null);
}
