namespace Mirelglow;

// New limits of single levels, by their ids, from the game server. They hold over those for the whole list.
public partial class AllLevels
{
    bool areOverridesMissing = true;

    static string OverrideKey(string? levelId) => $"level{levelId}Patch";

    /// <summary>Asks for all limits until they have come, and anew when the server has something new; it takes a login.</summary>
    public void UpdatePatchLevelsFromServer(bool isForced = false)
    {
        if (!PatchEnabled) return;
        if (isForced || hasPollFailed) StartLevelsUpdate();
        if (isForced || areOverridesMissing) AskForOverrides();
    }

    void AskForOverrides()
    {
        var versions = GetLevels().OfType<LevelConfigAbstract>().GroupBy(level => level.version, level => level.levelParameters!.index)
            .ToDictionary(indices => indices.Key, indices => indices.ToList());
        if (LevelConfigPatchRequest.CreateRequest(The.config.gameId, versions, Prefs.GetInt(PrefsKind.levelsPatch, 0)) is not { } request)
            return;
        areOverridesMissing = false;
        Server.SendPostRequest(request, answer =>
        {
            areOverridesMissing = !WWWRequestEncoder.TryDecodeResponse(answer, LevelConfigPatchResponse.Deserialize, out var response);
            if (response != null && response.patchVersion != Prefs.GetInt(PrefsKind.levelsPatch, 0)) TakeOverrides(response);
        });
    }

    // A new version is the whole truth: a level that it leaves out has its own limit again.
    void TakeOverrides(LevelConfigPatchResponse response)
    {
        foreach (string id in levelIds.Keys) Store.Delete(OverrideKey(id));
        foreach (var patch in (response.levels ?? []).OfType<LevelConfigPatch>())
        {
            SetLevelOverridePatch(patch);
            if (GetLevel(patch.levelId ?? "") is { levelParameters: { } place } level)
                Log.Info(
                    $"Patched level {EnumText.Name(place.campaign)}-{place.index} | Moves: {level.MoveLimit} -> {patch.moves} "
                    + $"| Time: {level.TimeLimit} -> {patch.time}");
            else
                Log.Warning("Patch applied for unexisting level: " + patch.levelId);
        }
        Log.Info($"Patch: {Prefs.GetInt(PrefsKind.levelsPatch, 0)} -> {response.patchVersion}");
        Prefs.SetInt(PrefsKind.levelsPatch, response.patchVersion);
        FrameSave.Ask();
        SetLimits();
    }

    /// <summary>Only stores it.</summary>
    public static void SetLevelOverridePatch(LevelConfigPatch patch) =>
        Store.Set(OverrideKey(patch.levelId), patch.SerializeJson().ToString());

    // As with the whole list, a level keeps its kind of limit, and never loses it.
    void ApplyOverrides()
    {
        foreach (var (id, position) in levelIds)
        {
            if (Store.Get(OverrideKey(id), null) is not { } text || LevelConfigPatch.Deserialize(text) is not { } patch
                || GetLevel(position) is not { } level)
                continue;
            if (level.IsMoveLimit && patch.moves > 0) level.MoveLimit = patch.moves;
            else if (level.IsTimeLimit && patch.time > 0) level.TimeLimit = patch.time;
        }
    }
}
