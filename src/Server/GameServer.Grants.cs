namespace Mirelglow.Backend;

// What the program that runs the server can give a player, named by the uid of the login. No request leads here.
// Each answers whether there is such a player.
public sealed partial class GameServer
{
    /// <summary>Arrives with the player's next ping or login.</summary>
    public bool Grant(string uid, Bonus bonus) => For(uid, player => services.Inbox.PostBonus(player, bonus.ToJson()));

    /// <summary>They wait in the server's wallet until the game claims them.</summary>
    public bool GrantBonusRubies(string uid, int amount) => For(uid, player => services.Wallets.AddBonusRubies(player, amount));

    /// <summary>A mail without a sender, which may carry rewards or a task.</summary>
    public bool SendMessage(string uid, string data) =>
        For(uid, player => services.Inbox.PostGift(player, GiftKind.MESSAGE, sender: null, data));

    bool For(string uid, Action<long> give) => InTurn(() =>
    {
        if (services.Accounts.FindByLogin(uid) is not { } player) return false;
        give(player);
        return true;
    }, CancellationToken.None).GetAwaiter().GetResult();
}
