namespace Mirelglow;

/// <summary>Hands out the popups, faces and music that scenes have brought.</summary>
public static partial class PrefabLibrary
{
    public static void Add(List<PrefabConfig> configs) { }
}
