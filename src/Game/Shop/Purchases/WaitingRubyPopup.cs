/*
 * Notes the ruby count on opening, then compares the wallet with it at each ManualUpdate. The
 * first gain is announced in a SmallItemPopup and closes the popup. The button leaves without
 * waiting, for the ruby shop.
 */
namespace Mirelglow;

/// <summary>For stores whose rubies come later, through the server: it stands until the wallet has grown.</summary>
public sealed class WaitingRubyPopup : IngamePopup
{
    public required Button BackToShop;
    /// <summary>In the wallet when it opened.</summary>
    [NotStored] public int rubyCount;

    public static WaitingRubyPopup? popup => Current<WaitingRubyPopup>.Value;

    public static void ShowPopup(Action? onClose)
    {
        if (popup != null)
        {
            Log.Info("ShowWaitingRubyPopup - already exists");
            return;
        }
        Log.Info("ShowWaitingRubyPopup - instantiating");
        if ((Current<WaitingRubyPopup>.Value = PrefabLibrary.GetPreloadedPopup<WaitingRubyPopup>()) is not { } fresh) return;
        // Without this starting count, rubies already in the wallet would pass for a gain at the
        // first update.
        fresh.SetRubies(Wealth.Get(WealthType.RUBIES));
        fresh.onClose = onClose;
        fresh.StartAnimation();
    }

    public void SetRubies(int count) => rubyCount = count;

    protected override void ManualAwake() => BackToShop.OnClick.Set(() =>
    {
        Close();
        PopupManager.OpenShop(ShopFocusType.Ruby, null);
    });

    protected override void ManualUpdate() => UpdateResources();

    public void UpdateResources()
    {
        int gain = Wealth.Get(WealthType.RUBIES) - rubyCount;
        if (gain < 1) return;
        // Opened at 100 with 150 now, the gain is 50 and the mark moves to 150, so another call
        // announces nothing twice.
        rubyCount += gain;
        SmallItemPopup.ShowPopup(Icons.Ruby, Localization.Format("GotRubies", gain), null);
        Close();
    }
}
