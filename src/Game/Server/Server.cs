/*
 * Posts requests as JSON to the lobby server and tries a failed one a second time. WrapRequest
 * comes first and puts the login on the request; its null may be passed straight on to the
 * senders. Both senders encode the body once and use the same message for both tries, so later
 * changes to the request don't reach the second.
 */
using System.Text;

namespace Mirelglow;

/// <summary>Talks to the game server. Every answer comes on the main thread.</summary>
public static partial class Server
{
    /// <summary>Adds the player's login; none without one.</summary>
    public static T? WrapRequest<T>(T request) where T : AbstractRequest
    {
        if (Auth.currentAuth is not { } login)
        {
            Log.Warning("currentAuth is null");
            return null;
        }
        login.WrapRequest(request);
        return request;
    }

    /// <summary>Sends once more after a failure, then hands over whatever came.</summary>
    public static void SendPostRequest(AbstractRequest? request, Action<NetReply>? callback = null)
    {
        // Nothing is sent and the callback never runs, so a caller must not wait for it to go on.
        if (request == null || !Auth.IsAuthEnabled()) return;
        NetRequest message = Encode(request, request.Serialize());
        Net.Send(message, first =>
        {
            if (first.Failure == null)
            {
                callback?.Invoke(first);
                return;
            }
            Log.Info($"Failed to process request to {request.url} error:{first.Failure}");
            // This second answer is final. The callback gets it even when it failed, so it has to
            // look at Failure itself.
            Net.Send(message, second =>
            {
                if (second.Failure != null) Log.Info($"Failed to re-process request to {request.url} error:{second.Failure}");
                callback?.Invoke(second);
            });
        });
    }

    /// <summary>Sends several records as one body; after a failure once more, by the other transport.</summary>
    public static void SendPostRequestArray(AbstractRequest? request, IEnumerable<AbstractRequest> list, Action<NetReply> callback, Action<NetReply?> failed)
    {
        if (request == null)
        {
            // Null tells that nothing was sent; after two failed tries the second reply is handed
            // over instead.
            failed(null);
            return;
        }
        // The request gives the address and headers, the list alone the body: records a and b
        // become [a,b], and an empty list is still sent, as [].
        NetRequest message = Encode(request, $"[{string.Join(',', list.Select(item => item.Serialize()))}]");
        message.Transport = Net.DefaultTransport;
        Net.Send(message, first =>
        {
            if (first.Failure == null)
            {
                callback(first);
                return;
            }
            // Engine changes to Own, and anything else to Engine.
            message.Transport = message.Transport == NetTransport.Engine ? NetTransport.Own : NetTransport.Engine;
            Net.Send(message, second =>
            {
                if (second.Failure == null)
                {
                    callback(second);
                    return;
                }
                Log.Info($"Failed to re-process request to {request.url} error:{second.Failure}");
                failed(second);
            });
        });
    }

    static NetRequest Encode(AbstractRequest request, string body)
    {
        // The two parts are joined as they stand: addresses such as game/lvlDone have no leading
        // slash, so the server's address must end with one.
        var message = new NetRequest(The.setup.LobbyServerAddress + request.url) { Method = "POST", Body = Encoding.UTF8.GetBytes(body) };
        message.Headers.Add(("Content-Type", "application/json"));
        message.Headers.AddRange(request.additionalHeaders ?? []);
        return message;
    }
}
