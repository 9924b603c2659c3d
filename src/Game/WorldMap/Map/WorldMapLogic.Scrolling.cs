namespace Mirelglow;

// Finding levels on the map, and the bars that tell where the view is.
public partial class WorldMapLogic
{
    public ScrollBar? verticalScrollBar, horizontalScrollBar;

    /// <summary>A level comes to the middle when its button or the play button is pressed.</summary>
    public bool scrollToLevelOnClick;

    /// <summary>Hears to which level the map has opened.</summary>
    public CampaignMapLevelListener? campaignMapLevelListener;

    /// <summary>The map itself moves the bars: they must not move it back.</summary>
    [NotStored] public bool ignoreCallbacks;

    public void ResizeScreen()
    {
        GuiBase.UpdateResizeKoef();
        if (CampaignsMap is not { } map) return;
        map.SetCollider();
        map.Resize();
        var shown = map.GetScreenSizePercent();
        verticalScrollBar?.ShownPart = shown.Y;
        horizontalScrollBar?.ShownPart = shown.X;
    }

    /// <summary>Where the map opens: at the next level, at its end when it is done, at its beginning when it is not reached.</summary>
    public virtual void ScrollToNextLevel()
    {
        if (The.progress == null || NextLevel is not { } next) return;
        var level = GetLevelButton(next, 0) != null ? next : LevelNearestTo(next);
        if (ProgressLogic.IsCampaignCompleted(level.campaign) && CampaignsMap is { } map && map.FinalDot.Alive() is { } end)
            map.JumpToObject(end);
        else ScrollToLevel(level, instant: true);
        campaignMapLevelListener.Alive()?.SetCurrentLevelIndex(level);
    }

    CampaignLevelIndex LevelNearestTo(CampaignLevelIndex elsewhere) =>
        new(currentCampaign, elsewhere.campaign > currentCampaign ? The.campaigns.GetLevelCount(currentCampaign) : 1);

    /// <summary>Nothing happens for a level that has no button on this map.</summary>
    public static void ScrollToLevel(CampaignLevelIndex index, bool instant)
    {
        Log.Info("ScrolltoLevel:" + index);
        if (CampaignMapEngine.instance is not { } map || FirstButton(map, index) is not { } button) return;
        if (instant) map.JumpToObject(button.Owner);
        else map.ScrollToObject(button.Owner);
    }

    /// <summary>The level's state has changed: its button shows it at once.</summary>
    public static void UpdateLevel(CampaignLevelIndex index, bool instant)
    {
        if (instance?.CampaignsMap is not { } map) return;
        Log.Info("UpdateLevel on worldmap:" + index);
        FirstButton(map, index)?.ResetLevelIndex();
    }

    static LevelButtonNew? FirstButton(CampaignMapEngine map, CampaignLevelIndex index) =>
        map.GetLevelButtonList().Find(button => button != null && button.StandsFor(index));

    public LevelButtonNew? GetLevelButton(CampaignLevelIndex? index, int subIndex) =>
        LevelButtonNew.FindButtonByClosestIndex(index, subIndex, CampaignsMap?.GetLevelButtonList());

    public float GetCurrentMapXOffset() => CampaignsMap?.GetCurrentMapXOffset() ?? 0;
    public float GetCurrentMapYOffset() => CampaignsMap?.GetCurrentMapYOffset() ?? 0;
    public float GetCurrentMapWidth() => CampaignsMap?.GetCurrentMapWidth() ?? 0;
    public float GetCurrentMapHeight() => CampaignsMap?.GetCurrentMapHeight() ?? 0;

    public void HideUnusedScrollBars(MapScrollType type)
    {
        bool scrollsBothWays = type is MapScrollType.Both or MapScrollType.BothVertical;
        SetVerticalScrollBarEnabled(scrollsBothWays || type == MapScrollType.Vertical);
        SetHorizontalScrollBarEnabled(scrollsBothWays || type == MapScrollType.Horizontal);
    }

    public void SetVerticalScrollBarEnabled(bool isEnabled) => verticalScrollBar.Alive()?.Owner.Active = isEnabled;
    public void SetHorizontalScrollBarEnabled(bool isEnabled) => horizontalScrollBar.Alive()?.Owner.Active = isEnabled;
    public static void SetVerticalScrollValue(float value) => instance?.verticalScrollBar.Alive()?.Value = value;
    public static void SetHorizontalScrollValue(float value) => instance?.horizontalScrollBar.Alive()?.Value = value;

    /// <summary>The upright bar's handler. It runs from the top down, the map from the bottom up.</summary>
    public void VerticalScroll()
    {
        if (!ignoreCallbacks && ProgressBar.Current is { } bar)
            CampaignsMap?.SetScrollPercent(null, 1 - bar.Value, updateScrollBars: false);
    }

    public void HorizonatalScroll()
    {
        if (!ignoreCallbacks && ProgressBar.Current is { } bar) CampaignsMap?.SetScrollPercent(bar.Value, null, updateScrollBars: false);
    }
}
