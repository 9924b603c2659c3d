/*
 * Builds the texts that tell the goal, mostly from localized patterns. GoalKey gives the stem of
 * the pattern's key; GetFullTargetText adds the limits to it, while the short and the lost text go
 * through GoalText with an ending of their own. ItemLines supplies the lines for the pieces of the
 * level's own goal. GetWinConditionDescription uses plain enum names instead and covers all goals.
 */
using System.Text;

namespace Mirelglow;

public partial class LevelConfig
{
    // A sentence that named one goal of several would mislead.
    string GoalKey => "WinCondition" + (allWinTargets.Count() > 1 ? "Several" : EnumText.Name(WinCondition));

    /// <summary>The goal with its limits, as the mission popup shows it.</summary>
    public override string GetFullTargetText()
    {
        // Each mix of limits has a key of its own: several goals with both limits ask for
        // WinConditionSeveralTimeLimitMoveLimit. A new win condition needs such texts too.
        string key = $"{GoalKey}{(IsTimeLimit ? "TimeLimit" : "")}{(IsMoveLimit ? "MoveLimit" : "")}";
        string items = string.Concat(ItemLines().Select(line => line + "\n"));
        // GetTimeLimit and GetMoveLimit give the limits after dynamic difficulty, so the text can
        // differ from the stored fields. A missing limit passes an empty text, which keeps the
        // pattern's arguments in their places.
        string time = IsTimeLimit ? LanguageUtils.ToFullStringTime(GetTimeLimit()) : "";
        string moves = IsMoveLimit ? LanguageUtils.GetUnits(GetMoveLimit(), "Moves", "{0} {1}") : "";
        return Localization.Format(key, items, TargetScore, time, moves).Trim();
    }

    public override string GetShortTargetText() => GoalText("Short", ItemLines()).Trim();

    /// <summary>Why the level was lost, and what was missed.</summary>
    public override string GetLostTargetText(LostCondition lostCondition)
    {
        // Empty lines are dropped here, while the short text keeps them as blank lines.
        string missed = GoalText("Failed", ItemLines().Where(line => !string.IsNullOrEmpty(line)));
        // For these three the enum name is itself a text key, and the reason stands on a line
        // above the goal. Other conditions show the goal alone.
        bool hasReason = lostCondition is LostCondition.TimeOut or LostCondition.MovesOut or LostCondition.ManualLost;
        return (hasReason ? $"{Localization.Get(EnumText.Name(lostCondition))}\n{missed}" : missed).Trim();
    }

    string GoalText(string ending, IEnumerable<string?> itemLines)
    {
        // Two lines A and B become a break, A, a break, B and a last break. Goals without target
        // items pass an empty text.
        string items = WinCondition.HasTargetItems() ? string.Concat(itemLines.Select(line => "\n" + line)) + "\n" : "";
        return Localization.Format(GoalKey + ending, items, TargetScore);
    }

    /// <summary>A line for each target item; none for one that wants nothing.</summary>
    IEnumerable<string?> ItemLines() => WinCondition.HasTargetItems()
        ? TargetPieces.Select(item => item == null
            ? null
            : CandyHelper.GetItemCountDescription(item, levelParameters?.campaign ?? Campaign.None))
        : [];

    public override string GetWinConditionDescription()
    {
        // Shows the number within the campaign, or 0 while there are no level parameters.
        var text = new StringBuilder($"Level: {levelParameters?.index ?? 0}");
        foreach (var target in allWinTargets)
        {
            text.Append(EnumText.Name(target.WinCondition));
            foreach (var item in target.TargetPieces)
                if (item != null) text.Append($", {EnumText.Name(item.ItemKind)} {EnumText.Name(item.Color)} x {item.Count}");
            text.Append(';');
        }
        return text.ToString();
    }
}
