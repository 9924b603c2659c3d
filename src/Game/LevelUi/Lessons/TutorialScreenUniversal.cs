/*
 * Shows a lesson by turning on the entries of its kind and turning off the rest; entries without a
 * prefab are passed over.
 */
namespace Mirelglow;

[Data]
public sealed class TutorialPrefabConfig
{
    public TutorialKind kind;
    public SceneObject? prefab;
}

/// <summary>A simpler screen with one picture for each kind of lesson.</summary>
public sealed class TutorialScreenUniversal : TutorialScreen
{
    public List<TutorialPrefabConfig> prefabs = [];

    public override bool HasTutorialKind(TutorialKind kind) => prefabs.Exists(entry => entry.kind == kind);

    public override void SetTutorialKind(TutorialKind kind)
    {
        foreach (var entry in prefabs)
            if (entry.prefab != null) entry.prefab.Active = entry.kind == kind;
    }

    /// <summary>
    /// Hides by asking for None, which relies on no entry being of that kind.
    /// </summary>
    public override void CloseAll() => SetTutorialKind(TutorialKind.None);
}
