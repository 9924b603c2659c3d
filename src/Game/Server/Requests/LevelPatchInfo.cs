namespace Mirelglow;

/// <summary>What the patch server answers: new limits of the levels, by their place in the level list.</summary>
public sealed class LevelPatchInfo : IRecord
{
    [Json(NoneWhenMissing = true)] public string? error;
    [Json] public int version;
    [Json] public List<int> moves = [];
}
