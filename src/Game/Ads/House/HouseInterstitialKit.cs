/*
 * Runs one full-window advertisement, from the choice at scene start to the removal of its own
 * object. StartLoading asks HouseAdsManager for banners by position, and TakeBanner steps past
 * installed games until Show gets one that is not installed. Show stops the clock; CloseNow lets
 * it go on and destroys the object a moment later. The hold on time and the leaving flag link
 * these steps, so that time is given back once and a click counts once.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>One of the maker's other games over the whole window, while this one stands still. Most of the time it closes unseen.</summary>
[HookOrder(-100)]
public sealed class HouseInterstitialKit : Component
{
    const float RemoveSeconds = 0.05f;

    /// <summary>All that is seen; hidden until there is a banner.</summary>
    public required SceneObject instcanvas;
    /// <summary>Its size is the most that the picture may take.</summary>
    public required TextureWidget uiTexture;
    public LabelWidget? bonusTextLabel;

    HouseAdInfo? shown;
    bool holdsTime, isLeaving;

    public static HouseInterstitialKit? instance => Current<HouseInterstitialKit>.Value;

    protected override void OnCreated()
    {
        Current<HouseInterstitialKit>.Value = this;
        KeepAcrossScenes(Owner);
        instcanvas.Active = false;
    }

    protected override void OnSceneStart() => StartLoading();
    protected override void OnDestroyed() => ReleaseTime();

    protected override void OnFrame()
    {
        if (!instcanvas.Active) return;
        if (Keys.Back) CloseNow();
        Keys.UseAll();
    }

    // Nobody meets one at the very first start, or while the last one asks for a rest.
    void StartLoading()
    {
        // The rest lasts through the stored second: with 1000 stored, a start at 1000 still rests
        // and one at 1001 may show. A missing timeout reads as 0, so on the first start it is the
        // other key that holds the banner back.
        if (Prefs.GetInt(PrefsKind.houseinstsecondtime, 0) != 1 || Prefs.GetInt(PrefsKind.houseinstshowtimeout, 0) >= Utils.GetUnixTime())
        {
            Prefs.SetInt(PrefsKind.houseinstsecondtime, 1);
            StartRoutine(InstallCheck());
        }
        else if (TarvikHelper.ShowHouseAdsNow(HouseAdsManager.HouseAdType.LandingPromo))
            HouseAdsManager.LoadBannerAndProcess(0, TakeBanner);
    }

    void TakeBanner(HouseAdInfo? banner, int position)
    {
        if (IsDestroyed) return;
        if (banner == null) StartRoutine(InstallCheck());
        else if (!banner.isInstalled) Show(banner);
        else
        {
            // An installed game is handed over with its reward, and the walk goes on to the next
            // position until a game is not installed or no banner comes.
            HouseAdsManager.ProcessRewardBanner(new HouseAppInfo { packageName = banner.packageName, reward = banner.reward });
            HouseAdsManager.LoadBannerAndProcess(position + 1, TakeBanner);
        }
    }

    void Show(HouseAdInfo banner)
    {
        shown = banner;
        var picture = uiTexture.Texture = banner.bannerimg;
        // The smaller ratio keeps the whole picture inside the widget and its shape unchanged:
        // 1600x900 in 800x600 gives a scale of 0.5, so 800x450. A small picture is enlarged the
        // same way.
        float scale = Math.Min((float)uiTexture.Width / picture.Width, (float)uiTexture.Height / picture.Height);
        uiTexture.Width = (int)(picture.Width * scale);
        uiTexture.Height = (int)(picture.Height * scale);
        bonusTextLabel?.Text = banner.reward < 1 ? "" : Localization.Format("BonusForInstallGame", $"{banner.reward} [ruby]");
        instcanvas.Active = holdsTime = true;
        Clock.Scale = 0;
        Prefs.SetInt(PrefsKind.houseinstshowtimeout, Utils.GetUnixTime() + banner.showTimeoutSeconds);
        HouseAdsManager.AdsDisplayedFor(banner);
        Prefs.Save();
        Report("impressieok");
    }

    HouseAdDownload Report(string what) =>
        HouseAdsManager.Report(what, shown,
            $"&bid={HouseAdsManager.bundleId}&deviceid={HouseAdDownload.DeviceAlias}{HouseAdDownload.Audience}");

    IEnumerator InstallCheck()
    {
        yield return Report("installcheck");
        CloseNow();
    }

    public void Clicked()
    {
        // CloseNow sets this flag too, so a tap during the short wait before removal does nothing.
        if (isLeaving) return;
        isLeaving = true;
        Log.Info("click");
        StartRoutine(MakeClick());
    }

    IEnumerator MakeClick()
    {
        yield return Report("clicked");
        Utils.OpenURL(shown!.blink);
        CloseNow();
        HouseAdsManager.Count(EStatisticEvent.HouseAdClick);
    }

    public void CloseNow()
    {
        isLeaving = true;
        ReleaseTime();
        StartRoutine(RemoveNowDelay());
    }

    IEnumerator RemoveNowDelay()
    {
        yield return Wait.ForReal(RemoveSeconds);
        Destroy(Owner);
    }

    /// <summary>
    /// Sets the clock going only if Show stopped it. Clearing the flag makes a later call, such as
    /// the one from OnDestroyed, change nothing.
    /// </summary>
    void ReleaseTime()
    {
        if (holdsTime) Clock.Scale = 1;
        holdsTime = false;
    }
}
