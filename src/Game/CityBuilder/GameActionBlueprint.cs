/*
 * Holds a number of blueprints as a JSON field of a game action.
 */
namespace Mirelglow;

/// <summary>Gives blueprints to the village.</summary>
public sealed class GameActionBlueprint : GameAction
{
    [Json] public int blueprintCount;

    public override GameActionResult Perform(Dictionary<string, object?>? context) => throw new NotImplementedException();
}
