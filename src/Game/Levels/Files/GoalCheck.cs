namespace Mirelglow;

/// <summary>Finds goals that no play can meet, and names each at its own "goal" line.</summary>
static class GoalCheck
{
    public static void Check(LevelConfig level, List<LevelEntry> entries)
    {
        var rules = LevelProblems.RulesOf(level);
        foreach (var (goal, line) in entries.Where(static entry => entry.Name == "goal").Index())
            foreach (string problem in rules.ProblemsOf(goal)) line.Head.Error(problem);
    }
}
