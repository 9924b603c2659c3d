using System.Globalization;

namespace Mirelglow.Backend;

/// <summary>New move and time limits for installed games: of single levels by their ids, and of all in their order.</summary>
sealed class LevelPatches
{
    sealed record Patch(string Level, int Moves, int Seconds)
    {
        public JsonObject ToJson() => new() { ["levelId"] = Level, ["moves"] = Moves, ["time"] = Seconds };
    }

    readonly int patchesVersion, limitsVersion;
    readonly List<Patch> patches;
    readonly List<int> limits = [];

    public LevelPatches(Ground ground)
    {
        var single = ground.Catalogue.Section("levelPatches");
        patches = single.Children("level").ConvertAll(Read);
        patchesVersion = Version(ground.Catalogue, single, patches.Count);

        var all = ground.Catalogue.Section("levelLimits");
        foreach (string word in all.Content.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            if (int.TryParse(word, CultureInfo.InvariantCulture, out int limit) && limit >= 1) limits.Add(limit);
            else all.Fault($"'{word}' is not a whole number from 1 on");
        }
        limitsVersion = Version(ground.Catalogue, all, limits.Count);

        ground.Routes.Read("game/levelConfigPatchNew", call => Patches(isKnown: call.Body.Number("patch") == patchesVersion));
        ground.Routes.Page("patch.php", query => ServerAnswer.Page(Limits(isKnown: query.Number("version") == limitsVersion)));
    }

    // Games ask for what is not of their version, and begin with 0. Older catalogues name one themselves: it is not needed any more.
    static int Version(Catalogue catalogue, Entry section, int changes)
    {
        section.Text("version", absent: "");
        return changes > 0 ? catalogue.Version : 0;
    }

    static Patch Read(Entry entry)
    {
        var patch = new Patch(entry.Text("id"), entry.Number("moves", least: 1, absent: 0), entry.Number("seconds", least: 1, absent: 0));
        if (!GameNames.IsLevel(patch.Level)) entry.Fault($"there is no level '{patch.Level}'; ThirdCampaign-2 is one");
        if (patch is { Moves: 0, Seconds: 0 }) entry.Fault("needs moves or seconds");
        return patch;
    }

    JsonObject Patches(bool isKnown) => new()
    {
        ["patchVersion"] = patchesVersion,
        ["levels"] = isKnown ? [] : patches.Select(patch => patch.ToJson()).ToJsonArray(),
    };

    JsonObject Limits(bool isKnown) =>
        new() { ["version"] = limitsVersion, ["moves"] = isKnown ? [] : limits.Select(limit => (JsonNode)limit).ToJsonArray() };
}
