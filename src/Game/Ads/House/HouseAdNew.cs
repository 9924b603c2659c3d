/*
 * Shows one picture advertisement and leads a tap to its page, in two routines joined by bannerurl
 * and loadedinfo. At scene start Loadbanner asks the server for a click address and a picture
 * address, then fetches the picture and puts it in the widget. A tap runs Makeclick, which asks
 * the click address for the final link and opens that.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>A small banner that opens the page of another game. It is empty until its picture has come.</summary>
public sealed class HouseAdNew : Component, IClickListener
{
    const string Separator = "-sep-";

    /// <summary>Names this game to the server when the configuration does not.</summary>
    public string bannerid = "";
    public int bwidth = 200, bheight = 166;
    public string place = "";

    /// <summary>Answers where a tap leads.</summary>
    string bannerurl = "";
    bool loadedinfo;

    protected override void OnSceneStart()
    {
        if (TarvikHelper.ShowHouseAdsNow(HouseAdsManager.HouseAdType.SmallImage)) StartRoutine(Loadbanner());
        else Owner.Active = false;
    }

    IEnumerator Loadbanner()
    {
        var config = The.config;
        if (string.IsNullOrEmpty(config.houseAdId))
        {
            // Written to the shared configuration, so a non-empty id also serves banners that load
            // later.
            config.houseAdId = bannerid;
            Log.Error("Please add houseAdId to BuildSetup");
        }
        var answer = HouseAdDownload.OfText(
            $"{config.houseAdsSmallUrl}?s={Net.Escape(config.houseAdId)}&o={Net.Escape(LocalSettings.Get("houseAdsSmallOwner"))}"
            + "&rt=android_app&u=Mozilla&o2=null&t=0&connection_type=null&listads=&c.mraid=1&sdk=banner&u_wv=MozillaAndroid"
            + $"&deviceid={HouseAdDownload.DeviceAlias}{HouseAdDownload.Audience}");
        Log.Info("Load banner url: " + answer.Address);
        yield return answer;
        if (answer.Failure is { } failure) Log.Info(failure);
        // Laid out like a split answer, so the pattern below reads both alike: the first piece is
        // ignored.
        string[] fallback =
        [
            "",
            config.houseAdsSmallClickUrl + LocalSettings.Get("houseAdsSmallFallbackQuery"),
            config.houseAdsSmallDefaultImageUrl ?? "",
        ];
        string[] pieces = answer.Failure == null ? answer.Text.Split(Separator) : fallback;
        // "x-sep-a-sep-b" gives click "a" and picture "b"; with fewer than three pieces the banner
        // stays empty.
        if (pieces is not [_, var click, var pictureAddress, ..]) yield break;

        bannerurl = answer.Resolve(click);
        var download = HouseAdDownload.OfPicture(answer.Resolve(pictureAddress));
        yield return download;
        if (download.ReadPicture() is not { } picture) yield break;
        var widget = Owner.GetOrAdd<TextureWidget>();
        widget.Texture = picture;
        widget.Color = Color.White;
        widget.Width = bwidth;
        widget.Height = bheight;
        // Set only once the picture is in place; until then OnClick ignores taps.
        loadedinfo = true;
        HouseAdsManager.Count(EStatisticEvent.HouseAdImpression);
    }

    public void OnClick()
    {
        Log.Info("click");
        if (loadedinfo && bannerurl != "") StartRoutine(Makeclick());
    }

    IEnumerator Makeclick()
    {
        var link = HouseAdDownload.OfText(bannerurl + "&givelink=1");
        yield return link;
        if (link.Failure is { } failure)
        {
            Log.Info(failure);
            yield break;
        }
        // The answer's whole text is the link, trimmed of surrounding white space; the click is
        // counted only after a link came.
        Utils.OpenURL(link.Text.Trim());
        HouseAdsManager.Count(EStatisticEvent.HouseAdClick);
    }
}
