namespace Mirelglow;

/// <summary>Changes a level while it is loaded, so that playing it again is not the same.</summary>
[Tagged, DecodedBy<AutoJsonDecoderLevelModifiers>]
public abstract class LevelModifier : AssetObject, IRecord
{
    public const int ScoreNotModified = -1;

    [Json("name")] public override string Name { get; set; } = "";

    /// <param name="level">The copy that will be played.</param>
    public virtual void OnLevelLoad(Campaign campaign, int levelIndex, LevelConfigAbstract level) { }

    /// <summary>The target score to show, or <see cref="ScoreNotModified"/>.</summary>
    public virtual int GetScores(LevelConfigAbstract level) => ScoreNotModified;
}

public sealed class AutoJsonDecoderLevelModifiers() : RecordDecoder(typeof(LevelModifierMoveLimit), typeof(LevelModifierTimeLimit),
    typeof(LevelModifierMoveLimitRatio), typeof(LevelModifierTimeLimitRatio), typeof(LevelModifierTargetScore), typeof(LevelModifierList));
