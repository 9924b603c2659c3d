namespace Mirelglow;

/// <summary>
/// The panel of the account: it shows those logins, and that way out, which the partner allows just now. Any part may be missing.
/// </summary>
public sealed class LoginButtons : Component
{
    sealed class Shared
    {
        public Action? ChangeLoginState;
    }

    const int PhotoSize = 100;

    public Button? fbLoginButton, okLoginButton, googleLoginButton, kakaoLoginButton;
    /// <summary>Buttons that name their network themselves.</summary>
    public List<PartnerLoginButton> partnerButtons = [];
    /// <summary>With whom the player is logged in, and as who.</summary>
    public LabelWidget? CurrentAuthLong, ClientId;
    public Button? logoutButton, unregisterButton;
    /// <summary>Closes the gaps that hidden buttons leave.</summary>
    public Table? table;
    public Button? leaderBoardsButton;
    /// <summary>Shown while a login is possible, and while a logout is.</summary>
    public SceneObject? loginButtonPanel, logoutButtonPanel;
    /// <summary>The player's own card.</summary>
    public FriendButton? socialRenderer;

    /// <summary>Runs before each refresh: the login may have changed.</summary>
    [NotStored] public Action? callback;
    [NotStored] public LevelConfigAbstract? currentLevel;

    public static event Action? onChangeLoginState
    {
        add => Host.Current.State<Shared>().ChangeLoginState += value;
        remove => Host.Current.State<Shared>().ChangeLoginState -= value;
    }

    Button?[] FixedButtons => [fbLoginButton, okLoginButton, googleLoginButton, kakaoLoginButton];

    protected override void OnCreated()
    {
        foreach (var choice in partnerButtons)
        {
            if (choice == null) continue;
            choice.ManualAwake();
            choice.button?.OnClick.Set(() =>
            {
                Log.Info("Switch to " + choice.partner);
                LoginWith(choice.partner);
            });
        }
        fbLoginButton?.OnClick.Set(LoginWithFb);
        okLoginButton?.OnClick.Set(LoginWithOk);
        googleLoginButton?.OnClick.Set(LoginWithGoogle);
        kakaoLoginButton?.OnClick.Set(LoginWithKakao);
        leaderBoardsButton?.OnClick.Set(OpenLeaderboards);
        unregisterButton?.OnClick.Set(Unregister);
        if (The.config.HasFlag(Flag.FacebookLogout))
        {
            logoutButton?.OnClick.Set(Logout);
            Show(logoutButton, false);
        }
        onChangeLoginState += SyncLoginButtons;
    }

    protected override void OnSceneStart() => SyncLoginButtons();
    protected override void OnDestroyed() => onChangeLoginState -= SyncLoginButtons;

    public void LoginWithFb() => LoginWith(PartnerKind.Facebook);
    public void LoginWithOk() => LoginWith(PartnerKind.OkAndroid);
    public void LoginWithGoogle() => LoginWith(PartnerKind.GooglePlus);
    public void LoginWithKakao() => LoginWith(PartnerKind.Kakao);

    void LoginWith(PartnerKind kind)
    {
        Integration.SwitchPaymentSystem(kind);
        SyncLoginButtons();
    }

    public void OnGooglePlusAuthenticated(bool success)
    {
        Log.Info("OnGooglePlusAuthenticated: " + success);
        SyncLoginButtons();
    }

    /// <summary>Everything on the screen that depends on the login looks again.</summary>
    public static void SyncAllLoginButtons()
    {
        ConfigPanel.Sync();
        LeaderboardsButton.SyncInstance();
        AchievementsButton.SyncInstance();
        Host.Current.State<Shared>().ChangeLoginState?.Invoke();
    }

    public void SyncLoginButtons()
    {
        callback?.Invoke();
        foreach (var choice in partnerButtons)
        {
            if (choice == null) Log.Error(MissingButton);
            else Show(choice, Auth.CanLoginWith(choice.partner));
        }
        Show(fbLoginButton, Auth.CanLoginWithFacebook());
        Show(okLoginButton, Auth.CanLoginWithOk());
        Show(googleLoginButton, Auth.CanLoginWithGoogle());
        Show(kakaoLoginButton, Auth.CanLoginWithKakao());
        Show(leaderBoardsButton, Integration.EnabledLeaderboards);
        Show(logoutButton, Auth.CanLogout());
        Show(unregisterButton, Auth.CanUnregister());
        ShowMembership();
        ShowGroups();
        table?.Reposition();
    }

    void ShowMembership()
    {
        if (CurrentAuthLong != null)
            CurrentAuthLong.Text =
                Localization.Format("CurrentMembershipId", Localization.Get("PartnerKind" + Auth.GetCurrentPartnerKind()));
        if (ClientId == null) return;
        string id = The.paymentService?.GetClientIdToDisplay() ?? "";
        // That game of the family keeps this membership to itself.
        if (id != "" && The.config.gameId == "quvex" && CurrentAuthLong?.Text == "Google Play") CurrentAuthLong.Text = ClientId.Text = "";
        else ClientId.Text = id == "" ? "..." : id;
        Show(socialRenderer, id != "");
        socialRenderer?.SetFriendInfo(Friends.GetMyInfo(), MonsterKind.None, PhotoSize, PhotoSize);
    }

    void ShowGroups()
    {
        if (loginButtonPanel == null) return;
        loginButtonPanel.Active = Auth.CanLogin();
        if (logoutButtonPanel == null) return;
        logoutButtonPanel.Active = !Auth.CanLogin() && Auth.CanLogout();
        if (logoutButtonPanel.Active && logoutButtonPanel.Child("Logout") is { } logout)
            logout.Active = The.config.HasFlag(Flag.FacebookLogout);
    }

    public void HideAllButtons()
    {
        foreach (var choice in partnerButtons) Show(choice, false);
        foreach (var button in FixedButtons) Show(button, false);
        if (loginButtonPanel != null) loginButtonPanel.Active = false;
        if (logoutButtonPanel != null) logoutButtonPanel.Active = false;
    }

    static void Show(Component? part, bool isShown)
    {
        if (part != null) part.Owner.Active = isShown;
    }

    public void SetLevelConfig(LevelConfigAbstract? level) => currentLevel = level;

    public void OpenLeaderboards()
    {
        Log.Info("Opening leaderboards for:" + currentLevel);
        Integration.ShowLeaderboard(currentLevel);
    }

    public void Logout() => Ask(Localization.Get("LogoutConfirmPopup"), Auth.Logout);
    public void Unregister() => Ask(Localization.Get("UnregisterConfirmPopup"), Auth.Unregister);

    void Ask(string question, Action leave) => SmallItemPopup.Warn(question, () =>
    {
        leave();
        this.Alive()?.SyncLoginButtons();
        The.scenesLogic.LoadMenu();
    });

    public SceneObject? GetAutoFocusButton() => (partnerButtons is [var first, ..] ? first : (Component?)fbLoginButton).Alive()?.Owner;

    public void SetAutoFocus(IngamePopupGeneral popup)
    {
        if (GetAutoFocusButton() is { } button) popup.SetAutoFocusButton(button);
    }

    /// <summary>For setting a panel up: lists the partners' buttons that stand below it.</summary>
    public void FindAllPartnerButtons() => Owner.AllInChildren<PartnerLoginButton>(inactiveToo: true).ForEach(AddPartnerButton);

    /// <summary>For setting a panel up: the four fixed buttons become listed ones.</summary>
    public void ConvertButtons()
    {
        foreach (var button in FixedButtons)
        {
            if (button == null || button.Get<PartnerLoginButton>() != null) continue;
            var choice = button.Owner.Add<PartnerLoginButton>();
            choice.ManualAwake();
            AddPartnerButton(choice);
        }
        fbLoginButton = okLoginButton = googleLoginButton = kakaoLoginButton = null;
    }

    void AddPartnerButton(PartnerLoginButton choice)
    {
        if (partnerButtons.Contains(choice)) return;
        partnerButtons.Add(choice);
        Log.Info("Added partner button: " + choice.Name);
    }

    string MissingButton => "Trying to sync NULL button in loginButtons " + Name;

    public string? GetIntegrityCheckError() =>
        partnerButtons.Count == 0 ? "partnerButtons must be filled in " + Name
            : partnerButtons.Exists(choice => choice == null) ? MissingButton : null;
}
