namespace Mirelglow;

/// <summary>Finds goals that no play can meet, and names each at its own "goal" line.</summary>
static class GoalCheck
{
    public static void Check(LevelConfig level, List<LevelEntry> entries)
    {
        var rules = LevelProblems.RulesOf(level);
        foreach (var (number, (goal, line)) in level.allWinTargets.Zip(entries.Where(static entry => entry.Name == "goal")).Index())
        {
            string[] problems = [.. rules.ProblemsOf(number)];
            foreach (string problem in problems) line.Head.Error(problem);
            // The rules do not know every goal, but the board would count none and be done with it.
            if (problems.Length == 0 && GoalSetup.Of(goal.WinCondition) is { Piece: not ItemKind.None } row && row.InLevel(level) == 0)
                line.Head.Error($"nothing on the board fits the goal {EnumText.Name(goal.WinCondition)}");
        }
    }
}
