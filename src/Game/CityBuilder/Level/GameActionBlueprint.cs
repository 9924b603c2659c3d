/*
 * Passes blueprintCount on to the village's blueprint count and answers Ok; the context is not
 * read.
 */
namespace Mirelglow;

/// <summary>Gives blueprints to the village.</summary>
public sealed class GameActionBlueprint : GameAction
{
    [Json] public int blueprintCount;
    [Json] public HideFlags hideFlags { get => HideFlags; set => HideFlags = value; }

    public override GameActionResult Perform(Dictionary<string, object?>? context)
    {
        CitybuilderInterface.IncBlueprint(blueprintCount);
        return GameActionResult.Ok;
    }
}
