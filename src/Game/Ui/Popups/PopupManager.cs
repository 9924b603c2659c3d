using System.Collections;

namespace Mirelglow;

/// <summary>The registry of popup templates: finds the one that fits and makes a fresh copy for each show.</summary>
[HookOrder(-300)]
public sealed partial class PopupManager : Component
{
    public delegate void OnPopupOpen(string type);
    public delegate void OnPopupClose(string type);

    const float SecondsBetweenReads = 0.05f;

    sealed class Registry
    {
        public readonly Dictionary<Type, List<IngamePopupGeneral>> Popups = [];
        /// <summary>By the popup's class: templates that nobody has asked for yet.</summary>
        public readonly Dictionary<string, List<string>> Unread = [];
        public OnPopupOpen? Opened;
        public OnPopupClose? Closed;
    }

    /// <summary>The templates of the scene.</summary>
    public List<IngamePopupGeneral> Popups = [];

    /// <summary>
    /// More of them, from the lists below this object. They are read later: a scene with all popups must not wait for them.
    /// </summary>
    public IEnumerable<PopupPlace> Places => Lists.SelectMany(list => list.Places);

    List<PopupList> Lists => Owner.AllInChildren<PopupList>(inactiveToo: true);

    static Registry Shared => Host.Current.State<Registry>();
    public static Dictionary<Type, List<IngamePopupGeneral>> popups => Shared.Popups;

    /// <summary>A popup was asked for, or another element was used that a guided lesson may wait for.</summary>
    public static event OnPopupOpen? OnPopupEvent { add => Shared.Opened += value; remove => Shared.Opened -= value; }
    public static event OnPopupClose? OnPopupCloseEvent { add => Shared.Closed += value; remove => Shared.Closed -= value; }

    public static void FirePopupOpenEvent(string type) => Shared.Opened?.Invoke(type);
    public static void FirePopupCloseEvent(string type) => Shared.Closed?.Invoke(type);

    /// <summary>This scene's templates replace those of the scene before.</summary>
    public void ManualAwake()
    {
        Clear();
        AddRaw(Popups);
        foreach (var place in Places)
        {
            if (!Shared.Unread.TryGetValue(place.popup, out var paths)) Shared.Unread.Add(place.popup, paths = []);
            paths.Add(place.template);
        }
    }

    /// <summary>One template at a time, so that no frame is late. The press that wants a popup then finds it ready.</summary>
    public IEnumerator ReadAheadRoutine()
    {
        foreach (var place in Lists.Where(list => list.IsReadAhead).SelectMany(list => list.Places))
        {
            yield return Wait.ForReal(SecondsBetweenReads);
            ReadTemplates(place.popup);
        }
    }

    static void ReadTemplates(string type)
    {
        if (!Shared.Unread.Remove(type, out var paths)) return;
        foreach (string path in paths) Register(Assets.Load<IngamePopupGeneral>(path));
    }

    public static void Clear()
    {
        popups.Clear();
        Shared.Unread.Clear();
    }

    /// <summary>Only while nothing is registered.</summary>
    public static void AddRaw(List<IngamePopupGeneral> templates)
    {
        if (popups.Count + Shared.Unread.Count > 0)
        {
            Log.Warning("Adding raw to FULL popup manager");
            return;
        }
        foreach (var template in templates) Register(template);
    }

    static void Register(IngamePopupGeneral? template)
    {
        if (template == null) return;
        var type = template.GetPopupType();
        if (!popups.TryGetValue(type, out var sameType)) popups.Add(type, sameType = []);
        sameType.Add(template);
    }

    /// <summary>The templates of that subtype, else those that answer to it as well.</summary>
    public static List<IngamePopupGeneral>? TryGetPopup(Type type, string subType)
    {
        ReadTemplates(type.Name);
        if (!popups.TryGetValue(type, out var templates)) return null;
        var own = templates.FindAll(template => template.GetSubType() == subType);
        return own.Count > 0 ? own : templates.FindAll(template => template.GetSubTypes()?.Contains(subType) == true);
    }

    public static IngamePopupGeneral? GetPopup(Type type, int popupIndex, bool warnings, string subType)
    {
        if (TryGetPopup(type, subType) is not { Count: > 0 } candidates)
        {
            if (warnings) Log.Error($"Cannot find popup from {popups.Count + Shared.Unread.Count}: {type.Name}");
            return null;
        }
        if (candidates.Count == 1) return candidates[0];
        Log.Info("Getting popups for index:" + popupIndex);
        var kept = candidates.Where(template => template.popupIndex == popupIndex)
            .OrderByDescending(template => template.minWideScreenWidth).ToList();
        if (kept.Count == 0)
        {
            if (warnings) Log.Error($"Cannot find popup index {popupIndex} {popups.Count}: {type.Name}");
            return null;
        }
        if (kept.Find(ScreenSizeListener.Fits) is { } fitting) return fitting;
        string names = string.Concat(kept.Select(template => " " + template.Name));
        Log.Warning($"Multiple popups of type {type.Name} found:{names}, but noone is matching wideScreen..");
        return kept[0];
    }

    /// <summary>A copy that is not shown yet, or none.</summary>
    public static IngamePopupGeneral? GetPreloadedPopup(Type type, int popupIndex, string subType)
    {
        FirePopupOpenEvent(type.Name);
        if (GetPopup(type, popupIndex, true, subType) is not { } template) return null;
        if (template.GetPopupParent() is not { ActiveInTree: true } parent)
        {
            Log.Error("PopupManager: No UIRoot parent found for popup: " + template.Name);
            return null;
        }
        var popup = AddChild(parent, template);
        popup.Owner.Active = false;
        return popup;
    }

    /// <summary>Whether a popup of this class can be shown now.</summary>
    public static bool PopupExists(Type type, string subType = "")
    {
        // A listed template is there. A scene that only asks need not wait until it is read.
        if (subType == "" && Shared.Unread.ContainsKey(type.Name) && type.IsSubclassOf(typeof(IngamePopup)))
            return GuiBase.GetPopupParent() is { ActiveInTree: true };
        if (GetPopup(type, 0, false, subType) is not { } template) return false;
        var parent = template.GetPopupParent();
        if (parent is { ActiveInTree: true }) return true;
        Log.Error($"Popup {type.Name} is not showing, because root of popups {(parent == null ? "DOES NOT EXISTS!" : "is invisibluu")}");
        return false;
    }

    public static bool PopupExists<T>(string subType = "") where T : IngamePopupGeneral => PopupExists(typeof(T), subType);
}
