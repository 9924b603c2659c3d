namespace Mirelglow;

/// <summary>Takes a code, and tells what the server says to it. The reward comes with a ping, like any bonus.</summary>
public sealed class PromoCodePopup : IngamePopup
{
    public LabelWidget? Header;
    /// <summary>Whatever else the caller offers.</summary>
    public Button? ConfirmButton;
    public LabelWidget? ConfirmLabel;
    public required Button SubmitButton;
    public required TextInput PromoCodeInput;
    /// <summary>What has become of the last code.</summary>
    public required LabelWidget verdict;

    [NotStored] public Action? secondButtonAction;

    public static bool PopupExists() => The.config.HasFlag(Flag.PromocodesEnabled) && PopupManager.PopupExists<PromoCodePopup>();

    /// <summary>Where codes are switched off, the words and the second button come without the field.</summary>
    public static void ShowPopup(string headerText, string secondButtonText, Action? secondBtnAction, Action? onClose)
    {
        if (PopupExists()) PrefabLibrary.Show<PromoCodePopup>(onClose, popup => popup.Init(headerText, secondButtonText, secondBtnAction));
        else ConfirmPopup.ShowPopup(headerText, secondButtonText, secondBtnAction, null);
    }

    public void Init(string headerText, string secondButtonText, Action? secondBtnAction) =>
        secondButtonAction = MessageContents.Fill(this, Header, ConfirmButton, ConfirmLabel, headerText, secondButtonText, secondBtnAction);

    protected override void ManualAwake()
    {
        (PromoCodeInput.Value, verdict.Text) = ("", "");
        PromoCodeInput.OnSubmit.Set(SendPromoCode);
        SubmitButton.OnClick.Set(SendPromoCode);
        ConfirmButton?.OnClick.Set(() =>
        {
            Cancel();
            secondButtonAction?.Invoke();
        });
    }

    protected override void AfterStartAnimation() => PromoCodeInput.Focus();

    public void SendPromoCode()
    {
        if (PromoCodeInput.Value == "" || !SubmitButton.IsEnabled) return;
        UIUtils.SetEnabled(SubmitButton, false);
        verdict.Text = Localization.Get("PromoAsking");
        Integration.SendPromoCode(PromoCodeInput.Value, ShowAnswer);
    }

    void ShowAnswer(PromoAnswer answer)
    {
        // Who has left meanwhile still gets the reward.
        if (!IsActiveForMove()) return;
        if (answer == PromoAnswer.Accepted)
        {
            Close();
            ConfirmPopup.ShowPopup(GlobalLogic.IsBeforeFirstBonus()
                ? Localization.Format("PromoSubmittedEarly", GlobalLogic.FirstLevelWithBonuses) : Localization.Get("promoSubmitted"),
                PingSoon);
            return;
        }
        verdict.Text = Localization.Get(answer switch
        {
            PromoAnswer.Unknown => "PromoCodeUnknown",
            PromoAnswer.Used => "PromoCodeUsed",
            _ => "PromoNoAnswer",
        });
        UIUtils.SetEnabled(SubmitButton, true);
        PromoCodeInput.Focus();
        PromoCodeInput.SelectAll();
    }

    static void PingSoon() => Integration.OnAuthorizationSuccessSaveReady();
}
