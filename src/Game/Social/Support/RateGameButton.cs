namespace Mirelglow;

/// <summary>Opens the rating on request, also for those who have answered before.</summary>
public sealed class RateGameButton : SimpleButton, IClickListener
{
    protected override void OnSceneStart() => Sync();
    public override void Sync() => Owner.Active = StorePage.Address != null && RateGamePopup.PopupExists();

    public void OnClick() => RateGamePopup.ShowPopup(null);
}
