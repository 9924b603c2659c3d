global using LevelProblem = Mirelglow.Backend.LevelProblem;
using System.Text.Json.Nodes;
using Mirelglow.Backend;

namespace Mirelglow;

/// <summary>What the author of a level should hear before anybody plays it: the server would not take it.</summary>
static class LevelProblems
{
    public static LevelProblem Find(LevelConfig level) => RulesOf(level).Find();

    public static LevelRules RulesOf(LevelConfig level) => new(JsonNode.Parse(level.Serialize())!.AsObject());

    /// <summary>A level whose goal is out of reach can still be tried, and so can one that may never rest.</summary>
    public static bool StopsPlay(this LevelProblem problem) =>
        problem is not (LevelProblem.None or LevelProblem.Goal or LevelProblem.Restless);
}
