namespace Mirelglow;

// Keys and artifacts.
public static partial class ProgressLogic
{
    public static int GetKeys(Campaign campaign, int level) => GetCampaignProgress(campaign)?.GetKeys(level) ?? 0;
    public static void AddKey(Campaign campaign, int level) => AddKeys(1, campaign, level);

    public static void AddKeys(int amount, Campaign campaign, int level)
    {
        if (GetCampaignProgress(campaign) is not { } progress) return;
        progress.AddKeys(level, amount);
        Saves.SaveProgress();
    }

    public static int GetRemainingKeys(Campaign campaign, int level) =>
        GetRequirements(campaign, level) is { IsKeys: true } requirements
            ? Math.Max(0, requirements.GetKeys() - GetKeys(campaign, level))
            : 0;

    static List<Artifact> Artifacts => The.progress?.Artifacts ?? [];

    public static bool HasArtifact(ArtifactKind kind) => Artifacts.Exists(artifact => artifact.ArtifactKind == kind && !artifact.IsExpired);

    /// <summary>None also when there are several.</summary>
    public static Artifact? GetArtifact(ArtifactKind kind)
    {
        var found = Artifacts.FindAll(artifact => artifact.ArtifactKind == kind && !artifact.IsExpired);
        if (found.Count > 1) Log.Warning("Has more than 1 artifact of kind: " + EnumText.Name(kind));
        return found.Count == 1 ? found[0] : null;
    }

    /// <summary>Whether there were any.</summary>
    public static bool RemoveAllArtifacts(ArtifactKind kind) => Artifacts.RemoveAll(artifact => artifact.ArtifactKind == kind) > 0;

    /// <param name="duration">Seconds; below 1 it stays.</param>
    public static void AddArtifact(ArtifactKind kind, int duration = 0, int level = 1)
    {
        Artifacts.Add(new Artifact(kind, level, duration));
        Saves.SaveProgress();
    }
}
