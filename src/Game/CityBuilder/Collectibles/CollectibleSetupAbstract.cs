namespace Mirelglow;

/// <summary>Which destroyed pieces yield which collectibles.</summary>
public abstract class CollectibleSetupAbstract
{
    readonly OrderedDictionary<CollectibleKind, CollectibleSetting> collectibleSettings = [];

    public void SetCollectibleSetting(CollectibleKind kind, CollectibleSetting? setting)
    {
        if (setting == null) Logger.e("CollectibleSetting is null");
        else collectibleSettings[kind] = setting;
    }

    public CollectibleSetting? GetCollectibleSetting(CollectibleKind kind) => collectibleSettings.GetValueOrDefault(kind);
    public int GetResourcePerCandy(CollectibleKind kind) => GetCollectibleSetting(kind)?.resourcePerCandy ?? 0;
    public bool HasCollectibles() => collectibleSettings.Count > 0;

    /// <summary>A view, not a copy: it is walked for every destroyed piece.</summary>
    public IReadOnlyDictionary<CollectibleKind, CollectibleSetting> GetAllCollectibles() => collectibleSettings;

    /// <summary>By number, from 1 to one below the count of settings: wanderers are never given away.</summary>
    public CollectibleKind GetRandomCollectible() =>
        HasCollectibles() ? (CollectibleKind)Rng.Rules.Range(1, collectibleSettings.Count) : CollectibleKind.None;

    public void Clear() => collectibleSettings.Clear();
}
