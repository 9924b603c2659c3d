namespace Mirelglow;

/// <summary>The map's way to what the player has gathered.</summary>
public sealed class InventoryButton : StoryButton
{
    public SceneObject? newDailyQuestsIcon;
    /// <summary>The story switches it on when there is something new inside.</summary>
    public SceneObject? highlight;
    /// <summary>Shows the way to the Guild again.</summary>
    public Button? videoButton;

    public static InventoryButton? instance => Current<InventoryButton>.Value;

    protected override void OnAttached() => Current<InventoryButton>.Value = this;

    protected override void OnCreated()
    {
        videoButton?.OnClick.Set(static () => VideoPopup.ShowPopup(EQuestType.MirelMagic3, null, gameMusicOff: true, pauseOnly: false));
        highlight?.Active = false;
        base.OnCreated();
        SetNotification();
    }

    public void SetNotification() =>
        newDailyQuestsIcon?.Active = DailyQuestHandler.ShouldShowDailyNotification()
            && ProgressLogic.IsLevelUnlocked(Campaign.SecondCampaign, 1);

    protected override void Open()
    {
        highlight?.Active = false;
        newDailyQuestsIcon?.Active = false;
        InventoryPopup.ShowPopup(TabType.Custom4, null);
    }
}
