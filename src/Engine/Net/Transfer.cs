/*
 * Holds a request and its outcome: Transfers.Deliver calls Finish, which stores the reply before
 * the callback runs.
 */
namespace Glow;

/// <summary>One sending of a request. A routine can wait for it.</summary>
public sealed class Transfer : IWaitable
{
    readonly Action<NetReply>? done;

    internal Transfer(NetRequest request, Action<NetReply>? done) => (Request, this.done) = (request, done);

    public NetRequest Request { get; }
    public bool IsFinished { get; private set; }
    public NetReply Reply { get; private set; } = NetReply.Failed("not finished");

    internal void Finish(NetReply reply)
    {
        (Reply, IsFinished) = (reply, true);
        // Drops the query, which may carry a login, since ReadPicture logs this.
        reply.Source = Request.Address.Split('?')[0];
        done?.Invoke(reply);
    }
}
