namespace Mirelglow;

/// <summary>Several sets of popups, faces and music for one scene.</summary>
public sealed class PrefabConfigList : Component
{
    public List<PrefabConfig> PrefabConfigs = [];
}
