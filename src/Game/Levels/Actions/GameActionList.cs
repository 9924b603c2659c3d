namespace Mirelglow;

/// <summary>Performs its actions one after another, whatever they answer.</summary>
public sealed class GameActionList : GameAction
{
    [Json] public List<GameAction?>? Actions;

    public override GameActionResult Perform(Dictionary<string, object?>? context)
    {
        Logger.Log("* GameActionList");
        foreach (var action in Actions ?? [])
            action.Alive()?.Perform(context);
        return GameActionResult.Ok;
    }
}
