/*
 * Answers the questions of the Setup base class for this game, with fixed switches for the editor
 * and level patches, and with saves that Progress creates and reads.
 */
namespace Mirelglow;

/// <summary>This game's switches.</summary>
public sealed class SetupMain : Setup
{
    /// <summary>
    /// Depends on the configured skin, compared with case, and is worked out at each access.
    /// </summary>
    public override bool LegacyDeviceUniqueIdentifier => The.config.skin == "Morvane";
    public override bool editorEnabled => true;
    public override bool levelPatchEnabled => true;

    public override ProgressAbstract CreateDefaultSave() => Progress.CreateDefaultSave();
    /// <summary>
    /// The result may be null, so a caller must be ready to go on without a save.
    /// </summary>
    public override ProgressAbstract? DeserializeProgress(string text) => Progress.Deserialize(text);
    public override LevelConfigAbstract DeserializeLevelConfig(string text, SceneObject owner) => throw new NotImplementedException();
    public override void DeserializeLevelConfig(string text, LevelConfigAbstract? result) => throw new NotImplementedException();
    public override LevelConfigAbstract? InitDefaultLevel(LevelConfigAbstract? level) => throw new NotImplementedException();
}
