/*
 * Chooses between a plain scroll to the furthest level and a staged trip along the road.
 * ScrollToNextLevel compares the level last seen with the furthest one open; if there is way to
 * show, it starts a routine that zooms in on the old level, glides from button to button and zooms
 * out again. The level last seen lies in the host's state, and the trip updates it only on
 * reaching its goal.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>A map that shows the way made since the last visit: the view comes close, follows the road, and draws back.</summary>
[HookOrder(1000)]
public sealed class WorldMapBramblewick : WorldMapLogic
{
    const float SecondsToLook = 0.5f, Near = 0.05f;

    sealed class Memory
    {
        public int LastSeenLevel = -1;
    }

    /// <summary>World units for each second.</summary>
    public float cameraSpeed = 2;
    public float cameraZoom = 2, zoomTime = 1;

    /// <summary>Within its campaign; -1 before the first visit of a run.</summary>
    public static int lastSeenLevel
    {
        get => Host.Current.State<Memory>().LastSeenLevel;
        set => Host.Current.State<Memory>().LastSeenLevel = value;
    }

    /// <summary>
    /// Without a played level this is the largest int, so both Math.Min calls below keep their
    /// other value.
    /// </summary>
    static int PlayedLevel => The.level?.levelParameters?.index ?? int.MaxValue;

    public override void ScrollToNextLevel()
    {
        if (The.progress == null || ProgressLogic.GetMaxUnlockedLevelAndCampaign() is not { } furthest) return;
        campaignMapLevelListener.Alive()?.SetCurrentLevelIndex(furthest);
        // Replaying an earlier level pulls the start back to it. With 5 last seen, 5 played and 6
        // open, the trip starts at 5 with target 5 and ends at 6, because the starting button is
        // never tested as a goal.
        lastSeenLevel = Math.Min(lastSeenLevel, PlayedLevel);
        // On a first visit (-1), or when nothing lies ahead, there is no road to follow, so the
        // furthest level is noted as seen and scrolled to directly.
        if (lastSeenLevel < 0 || lastSeenLevel >= furthest.levelIndex)
        {
            lastSeenLevel = furthest.levelIndex;
            ScrollToLevel(furthest, instant: false);
            return;
        }
        Log.Info("Scroll to level: ");
        StartRoutine(ScrollToLevel(Math.Min(furthest.levelIndex, PlayedLevel)));
    }

    /// <summary>From the level last seen along the road, to the first one that is at least the target.</summary>
    public IEnumerator ScrollToLevel(int target)
    {
        LevelButtonNew? previous = null;
        foreach (var button in CampaignsMap?.GetLevelButtonList() ?? [])
        {
            if (button == null) continue;
            MapLog.Info("Last seen level is this: " + lastSeenLevel);
            if (button.levelIndex < lastSeenLevel)
            {
                MapLog.Info("Last seen level is smaller than levelIndex");
                continue;
            }
            MapLog.Info("Goto level: " + button.levelIndex);
            // The first button not below the level last seen is only the starting point: the view
            // jumps there, waits and zooms in.
            if (previous == null)
            {
                MapLog.Info("Previous button: " + (previous = button));
                LookAt(button.Owner.Position);
                yield return Wait.For(SecondsToLook);
                yield return ZoomRoutine(1, cameraZoom, button);
                continue;
            }
            yield return GoToLevel(previous, button);
            MapLog.Info("New previous button after move: " + (previous = button));
            // A waypoint bears the number of the level before it, and is no place to stop.
            if (button.levelIndex < target || button.subLevelIndex > 0) continue;
            MapLog.Info("Next level is higher or equals levelIndex - nextlevel IS: " + target);
            lastSeenLevel = button.levelIndex;
            break;
        }
        yield return ZoomRoutine(cameraZoom, 1, null);
    }

    public IEnumerator GoToLevel(LevelButtonNew previous, LevelButtonNew button)
    {
        Vector3 from = previous.Owner.Position, to = button.Owner.Position;
        while (Vector3.Distance(from, to) is > Near and var left)
        {
            // Dividing by the distance left keeps the speed even: at speed 2, a frame of 0.05
            // seconds with 4 units left gives 0.025, a step of 0.1 units.
            from = Calc.Lerp(from, to, (float)Clock.ScaledDelta * cameraSpeed / left);
            LookAt(from);
            yield return null;
        }
    }

    IEnumerator ZoomRoutine(float from, float to, LevelButtonNew? heldOn)
    {
        // Ends early if the map is gone. Otherwise the last pass sets the zoom to exactly its end
        // value before leaving, and a zoomTime of 0 gets there in one pass without dividing.
        for (float seconds = 0; CampaignsMap is { } map;)
        {
            seconds += (float)Clock.ScaledDelta;
            map.defaultScrollZoom = seconds < zoomTime ? Calc.Lerp(from, to, seconds / zoomTime) : to;
            ResizeScreen();
            // Each zoom step aims the view anew: at the held button, or at the present centre when
            // there is none.
            LookAt(heldOn?.Owner.Position ?? new Vector3(map.GetCurrentPosAbsolute(), 0));
            if (seconds >= zoomTime) break;
            yield return null;
        }
    }

    void LookAt(Vector3 place) => CampaignsMap?.SetScrollAbsolute(place.AsVector2(), updateScrollBars: true);
}
