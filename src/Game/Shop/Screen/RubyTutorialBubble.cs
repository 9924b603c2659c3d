/*
 * Shows a hint bubble that leads to the ruby shop, until a saved flag says it has been seen. A
 * routine started with the scene waits for a free screen, checks the player's level, shows the
 * bubble and closes it after a while. Clicks and the routine both end in Leave, which fades the
 * bubble out, saves the flag and then either hides it or opens the shop.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>
/// Points at the rubies once, in a quiet moment after the first levels. It goes by itself when it has been
/// read, or when the player goes on.
/// </summary>
public sealed class RubyTutorialBubble : Component
{
    const float DelaySeconds = 2, AppearSeconds = 0.3f, StaySeconds = 8, LeaveSeconds = 0.5f;
    static readonly Vector3 lift = new(0, 30, 0);

    /// <summary>All that is seen of it; a child.</summary>
    public required Widget widget;
    public required Button button;
    public Button? CloseCross, closeClickAnywhere;
    /// <summary>Counted through all campaigns.</summary>
    public int firstLevel;

    bool isLeaving;

    static bool IsStageTaken => IngamePopupGeneral.PopupsShown() || Storytelling.IsRunning;

    protected override void OnCreated()
    {
        button.OnClick.Set(CloseAnimation);
        CloseCross?.OnClick.Set(Close);
        closeClickAnywhere?.OnClick.Set(Close);
    }

    protected override void OnSceneStart()
    {
        widget.Owner.Active = false;
        if (Prefs.GetInt(PrefsKind.RubyTutorialSeen, 0) == 0) StartRoutine(ShowRoutine());
    }

    IEnumerator ShowRoutine()
    {
        // Waits at least two real seconds, then two more for as long as a popup or story is found
        // at the end of a wait.
        do yield return Wait.ForReal(DelaySeconds);
        while (IsStageTaken);
        // Missing progress counts as level 0. The flag is not set here, so a player who is too
        // early is tried again at the next scene start.
        if ((ProgressLogic.GetMaxUnlockedLevelAndCampaign()?.GetTotalIndex() ?? 0) < firstLevel) yield break;
        StartAnimation();
        for (double end = Clock.Real + StaySeconds; Clock.Real < end && !IsStageTaken;) yield return null;
        Close();
    }

    public void StartAnimation()
    {
        widget.Owner.Active = true;
        widget.Alpha = 0;
        widget.Owner.LocalPosition = lift;
        TweenAlpha.Begin(widget.Owner, AppearSeconds, 1);
        GuiSettings.StartPopupMovement(widget.Owner, Vector3.Zero, null, keepFinishActions: false, tileNumber: 0);
    }

    /// <summary>The player follows it to the shop.</summary>
    public void CloseAnimation() => Leave(OpenPaymentScreen);
    public void Close() => Leave(Hide);

    void Leave(Action then)
    {
        // The routine goes on after a click and calls Close itself later; the flag keeps that from
        // replacing the click's ending.
        if (isLeaving) return;
        isLeaving = true;
        // Stops further clicks during the half second of leaving.
        foreach (var collider in Owner.AllInChildren<SceneCollider>()) collider.Enabled = false;
        TweenAlpha.Begin(widget.Owner, LeaveSeconds, 0);
        var slide = TweenPosition.Begin(widget.Owner, LeaveSeconds, lift);
        slide.Method = GuiSettings.CloseMethod;
        slide.OnFinished.SetOnce(then);
        Prefs.SetInt(PrefsKind.RubyTutorialSeen, 1);
        Prefs.Save();
    }

    void Hide() => widget.Owner.Active = false;

    public void OpenPaymentScreen()
    {
        Hide();
        // A popup may have opened while the bubble slid away, so this is checked only now.
        if (!IngamePopupGeneral.PopupsShown()) PopupManager.OpenShop(ShopFocusType.Ruby, null);
    }
}
