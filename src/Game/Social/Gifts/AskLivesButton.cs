namespace Mirelglow;

/// <summary>Leads a player without lives to the friends, where there can be any.</summary>
public sealed class AskLivesButton : Component
{
    public required Button AskLifeButton;

    protected override void OnCreated() => Init();

    public void Init()
    {
        AskLifeButton.OnClick.Set(AskLives);
        SyncVisibility();
    }

    public void SyncVisibility() => AskLifeButton.Owner.Active = Friends.IsFriendsSupported();
    public void AskLives() => AskMassGiftPopup.ShowPopup(GiftType.GIFT, null);
}
