/*
 * Processes its Reward if one is set, and answers Ok either way without reading the context.
 */
namespace Mirelglow;

public sealed class GameActionReward : GameAction
{
    [Json] public Reward? Reward;

    public override GameActionResult Perform(Dictionary<string, object?>? context)
    {
        Logger.Log("* GameActionReward: " + Reward);
        Reward?.Process();
        return GameActionResult.Ok;
    }
}
