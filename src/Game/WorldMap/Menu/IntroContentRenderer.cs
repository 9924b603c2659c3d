namespace Mirelglow;

/// <summary>How the game should speak to the player.</summary>
public sealed class IntroContentRenderer : AbstractIntroContent
{
    public required Button okButton;
    public required Toggle option1, option2;
    [NotStored] public GenderKind playerGender = GenderKind.Male;
    [NotStored] public Action? callback;
    [NotStored] public FriendInfo? myInfo;

    public override void Init(Action? callback)
    {
        this.callback = callback;
        myInfo = Friends.GetMyInfo();
        playerGender = Friends.GetMyGender();
        Prefs.SetInt(PrefsKind.PlayerGender, (int)playerGender);
        option1.SetSilently(playerGender == GenderKind.Male);
        option2.SetSilently(playerGender == GenderKind.Female);
        okButton.OnClick.Set(OnButtonClick);
        option1.OnChange.Set(() => SelectGender(GenderKind.Male));
        option2.OnChange.Set(() => SelectGender(GenderKind.Female));
    }

    /// <summary>A toggle that goes off changes nothing: the other one speaks.</summary>
    public void SelectGender(GenderKind gender)
    {
        if (Toggle.Current is { Value: true }) playerGender = gender;
    }

    public void SaveGender()
    {
        myInfo?.gender = playerGender;
        Prefs.SetInt(PrefsKind.PlayerGender, (int)playerGender);
        Prefs.Save();
    }

    public void OnButtonClick()
    {
        SaveGender();
        callback?.Invoke();
    }

    public override Action GetOnCloseAction() => SaveGender;
}
