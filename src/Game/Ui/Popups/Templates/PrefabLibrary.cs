namespace Mirelglow;

/// <summary>What the scenes have brought: faces, characters and, through their own registries, popups and music.</summary>
public static class PrefabLibrary
{
    sealed class Shelf
    {
        public readonly Dictionary<string, Sprite> DialogFaces = [];
        public readonly Dictionary<MonsterKind, MonsterTextureAlternative>[] VersusImages = [[], []];
    }

    static Shelf Shared => Host.Current.State<Shelf>();

    public static void Add(List<PrefabConfig>? list) => AddRaw(list);

    public static void Add(PrefabConfigList? plist, List<PrefabConfig>? pc)
    {
        if (plist != null) AddRaw(plist.PrefabConfigs);
        AddRaw(pc);
    }

    /// <summary>A later face or character replaces the earlier one.</summary>
    public static void AddRaw(List<PrefabConfig>? list)
    {
        if (list == null) return;
        foreach (var config in list)
        {
            if (config == null) continue;
            if (config.MusicTracks.Count > 0) MusicManager.AddRaw(config.MusicTracks);
            foreach (var face in config.DialogFaces)
                if (face != null) Shared.DialogFaces[face.Name] = face;
            if (config.Popups.Count > 0) PopupManager.AddRaw(config.Popups);
            AddImages(config.VersusImages, VersusImageKind.Big, "Null big versus image in " + config.Name);
            AddImages(config.SmallVersusImages, VersusImageKind.Small, "Null small versus image in " + config.Name);
        }
    }

    static void AddImages(List<MonsterTextureAlternative> images, VersusImageKind kind, string fault)
    {
        foreach (var image in images)
        {
            if (image == null) Log.Error(fault);
            else Shared.VersusImages[(int)kind][image.monsterKind] = image;
        }
    }

    /// <summary>A fresh popup, not yet shown, or none.</summary>
    public static IngamePopupGeneral? GetPreloadedPopup(Type type, int popupIndex, string subType) =>
        PopupManager.GetPreloadedPopup(type, popupIndex, subType);

    public static T? GetPreloadedPopup<T>(int popupIndex = 0, string subType = "") where T : IngamePopupGeneral =>
        GetPreloadedPopup(typeof(T), popupIndex, subType) as T;

    /// <summary>For popups that a scene may lack: there it answers none, and logs nothing.</summary>
    public static T? GetPopupIfAny<T>() where T : IngamePopupGeneral => PopupManager.PopupExists<T>() ? GetPreloadedPopup<T>() : null;

    /// <summary>Like <see cref="Show"/>, for popups that a scene may lack: there it answers false, and logs nothing.</summary>
    public static bool TryShow<T>(Action? onClose, Action<T>? fill = null) where T : IngamePopupGeneral
    {
        if (!PopupManager.PopupExists<T>()) return false;
        Show(onClose, fill);
        return true;
    }

    /// <summary>Opens a fresh popup. One that does not fill itself is filled first.</summary>
    public static void Show<T>(Action? onClose, Action<T>? fill = null) where T : IngamePopupGeneral
    {
        if (GetPreloadedPopup<T>() is not { } popup) return;
        fill?.Invoke(popup);
        popup.onClose = onClose;
        popup.StartAnimation();
    }

    public static Sprite? GetFace(string faceId)
    {
        if (Shared.DialogFaces.TryGetValue(faceId, out var face)) return face;
        Log.Error("Cannot find face " + faceId);
        return null;
    }

    public static MonsterTextureAlternative? GetVersusImage(MonsterKind monsterKind, VersusImageKind versusKind) =>
        Shared.VersusImages[(int)versusKind].GetValueOrDefault(monsterKind);

    public static void Clear()
    {
        Shared.DialogFaces.Clear();
        ClearImages();
    }

    /// <summary>Faces stay.</summary>
    public static void Purge()
    {
        Log.Info("!!!!!!!!! PrefabLibrary.Purge");
        ClearImages();
    }

    static void ClearImages()
    {
        foreach (var images in Shared.VersusImages) images.Clear();
    }
}
