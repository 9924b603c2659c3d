/*
 * Binds the general switches of Setup to this game's own types: saves go through Progress, levels
 * through LevelConfig. The overload of DeserializeLevelConfig that takes an owner adds an empty
 * level to it first and then fills that level through the other overload. InitDefaultLevel uses
 * the same filling step, with the JSON text that DefaultLevel builds.
 */
namespace Mirelglow;

/// <summary>This game's switches.</summary>
public sealed class SetupMain : Setup
{
    public override bool LegacyDeviceUniqueIdentifier => The.config.skin == "Morvane";
    public override bool editorEnabled => true;
    public override bool levelPatchEnabled => true;

    public override ProgressAbstract CreateDefaultSave() => Progress.CreateDefaultSave();
    public override ProgressAbstract? DeserializeProgress(string text) => Progress.Deserialize(text);

    public override LevelConfigAbstract DeserializeLevelConfig(string text, SceneObject owner)
    {
        var level = owner.Add<LevelConfig>();
        DeserializeLevelConfig(text, level);
        return level;
    }

    public override void DeserializeLevelConfig(string text, LevelConfigAbstract? result)
    {
        // Null, or a level of another type, is left as it is and nothing is logged.
        if (result is LevelConfig level) LevelConfig.Deserialize(text, level);
    }

    public override LevelConfigAbstract? InitDefaultLevel(LevelConfigAbstract? level)
    {
        // Without a level there is nothing to fill, so the caller gets null back and must be ready
        // for it.
        if (level == null)
        {
            Log.Error("SetupMain: Failed to initialize default level !");
            return null;
        }
        DeserializeLevelConfig(DefaultLevel, level);
        return level;
    }

    /// <summary>Nine by nine plain squares, four colours, eighteen moves.</summary>
    static string DefaultLevel
    {
        get
        {
            const string Cell = """{"isAvalable":true,"isPassable":true,"startItem":"Normal","teleport":{"column":-1,"row":-1}}""";
            const int Side = 9;
            // The cell text is repeated nine times for a row and the row nine times for the board,
            // which makes 81 equal cells. Doubled braces are literal here, but mark the inserted
            // values in the text below.
            string row = $"{{\"cells\":[{string.Join(',', Enumerable.Repeat(Cell, Side))}]}}";
            return $$"""
                {
                    "numberOfColumns":{{Side}}, "numberOfRows":{{Side}}, "numberOfColours":4,
                    "rows":[{{string.Join(',', Enumerable.Repeat(row, Side))}}],
                    "ChangelingWeights":[], "freeBoosters":[], "winTargets":[], "gate":[], "checkpoints":[], "followCustom":[],
                    "TargetPieces":[], "ItemGenerator":[], "tutorial":[], "levelModifiers":[],
                    "test":{"moves":[],"rows":[],"timeLimit":30},
                    "secondStarKoef":1.25, "thirdStarKoef":1.5, "TargetScore":50000,
                    "id":"00000000000000000000000000000001", "description":"",
                    "WinCondition":"Scores", "MoveLimit":18, "version":1
                }
                """;
        }
    }
}
