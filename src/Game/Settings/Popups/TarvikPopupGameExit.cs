namespace Mirelglow;

/// <summary>Asks before the game ends, and tells when the next daily bonus comes.</summary>
public sealed partial class TarvikPopupGameExit : IngamePopup
{
    public required Button YesButton, NoButton;
    /// <summary>Its parent is shown only when the server has told when its next day begins.</summary>
    public CountDown? labelCountdown;

    public static bool PopupExists() => PopupManager.PopupExists<TarvikPopupGameExit>();

    /// <summary>Without a template the game ends at once.</summary>
    public static void ShowPopup()
    {
        if (PrefabLibrary.GetPopupIfAny<TarvikPopupGameExit>() is not { } popup)
        {
            Quit();
            return;
        }
        Log.Info("TarvikPopupGameExit");
        Current<TarvikPopupGameExit>.Value = popup;
        popup.Init();
        popup.StartAnimation();
    }

    public static void ClosePopup()
    {
        if (Current<TarvikPopupGameExit>.Value is { } popup && !popup.IsPopupNotShownOrInHidingProcess()) popup.Cancel();
    }

    void Init()
    {
        YesButton.OnClick.Set(CloseApp);
        NoButton.OnClick.Set(Cancel);
        CheckDailyTimer();
        InitBanner();
    }

    void CheckDailyTimer()
    {
        if (labelCountdown == null) return;
        long seconds = ((Auth.loginData?.loginToken?.nextDayServerTime ?? 0) - Utils.UnixTimeMillis()) / 1000;
        labelCountdown.Owner.Parent!.Active = seconds > 0;
        labelCountdown.SetTimer(Math.Max(0, seconds), 0, hideSeconds: false, null);
        labelCountdown.syncAction = labelCountdown.onTimerFinished = CheckDailyTimer;
    }

    public void CloseApp()
    {
        Cancel();
        Quit();
    }

    static void Quit()
    {
        Log.Info("Application.Quit()");
        Integration.NotifyWhenLivesFull(onlyWhenEmpty: false);
        GameEnded.GameEndedEvent();
        Engine.Quit();
    }
}
