/*
 * Holds a level's star, goal, generator and tutorial settings, with the star thresholds in two
 * forms: stored factors and absolute scores. CheckAndFix repairs the factors and derives the
 * scores from them, and BeforeSave turns the scores back into factors. GetNeededScoreFor reads
 * only the factors, so a changed TargetScore2 or TargetScore3 counts there once BeforeSave has
 * run.
 */
using System.Text;

namespace Mirelglow;

/// <summary>A level that is played for stars, with pieces as goals, generators and a tutorial.</summary>
public abstract class LevelConfigBoard : LevelConfigAbstract
{
    public const float DefaultSecondStarKoef = 1.25f;
    public const float DefaultThirdStarKoef = 1.5f;

    /// <summary>Times the target score.</summary>
    [Json] public float secondStarKoef = DefaultSecondStarKoef, thirdStarKoef = DefaultThirdStarKoef;
    [Json] public List<ItemCount?> TargetPieces = [];
    [Json] public List<ItemGeneratorConfig?> ItemGenerator = [];
    [Json] public List<TutorialStep?> tutorial = [];
    [Json] public int tutorialRandomSeed;
    /// <summary>Their pieces carry the level's collectibles.</summary>
    [Json] public List<ColorKind>? collectibleColorKinds;

    /// <summary>What the editor shows in place of the factors; 0 changes none.</summary>
    public int TargetScore2, TargetScore3;

    public static CellConfig GetDefaultCell()
    {
        var cell = new CellConfig();
        cell.SetDefault();
        return cell;
    }

    /// <summary>
    /// The cast drops the fraction: a target of 1001 with factor 1.25 gives 1251.25 and so 1251. A
    /// star count outside 1 to 3 is logged and gets the one star score.
    /// </summary>
    public override int GetNeededScoreFor(int stars)
    {
        switch (stars)
        {
            case 1: return TargetScore;
            case 2: return (int)(secondStarKoef * TargetScore);
            case 3: return (int)(thirdStarKoef * TargetScore);
            default:
                Log.Error("Unknown stars: " + stars);
                return TargetScore;
        }
    }

    public override void CheckAndFix()
    {
        base.CheckAndFix();
        // NaN is tested first because Math.Max would pass it on. Factors under 1 are raised to 1.
        secondStarKoef = float.IsNaN(secondStarKoef) ? DefaultSecondStarKoef : Math.Max(secondStarKoef, 1);
        thirdStarKoef = float.IsNaN(thirdStarKoef) ? DefaultThirdStarKoef : Math.Max(thirdStarKoef, 1);
        // Comes after the repair, so that the scores follow from the corrected factors.
        TargetScore2 = GetNeededScoreFor(2);
        TargetScore3 = GetNeededScoreFor(3);
    }

    public override void BeforeSave()
    {
        base.BeforeSave();
        // The cast makes this a float division; with integers, 1250 / 1000 would give 1 instead of
        // 1.25.
        if (TargetScore2 != 0) secondStarKoef = (float)TargetScore2 / TargetScore;
        if (TargetScore3 != 0) thirdStarKoef = (float)TargetScore3 / TargetScore;
    }

    /// <summary>What is wrong with the level, if anything.</summary>
    public virtual string? GetIntegrityCheckError() =>
        secondStarKoef >= thirdStarKoef || secondStarKoef <= 0
            ? FormattableString.Invariant($"Second and third star koef are WRONG: {secondStarKoef} {thirdStarKoef}")
            : null;

    public override string GetWinConditionDescription()
    {
        var text = new StringBuilder(base.GetWinConditionDescription());
        foreach (var item in TargetPieces)
            if (item != null) text.Append($"; {EnumText.Name(item.ItemKind)} {EnumText.Name(item.Color)} x {item.Count}");
        return text.ToString();
    }
}
