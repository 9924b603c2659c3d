using System.Collections;

namespace Mirelglow;

/// <summary>Talks to the game server. Every answer comes on the main thread; nobody waits for it.</summary>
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
    public static void SendPostRequest(AbstractRequest? request, Action<WWWRequest>? callback = null)
    {
        if (request == null || WWWRequestEncoder.EncodeRequestWWWPost(request) is not { } message) return;
        SendTwice(message, request.url, () => callback?.Invoke(message));
    }

    static void SendTwice(WWWRequest message, string url, Action whenDone, Action? beforeSecondTry = null)
    {
        message.Send(() =>
        {
            if (message.exception == null)
            {
                whenDone();
                return;
            }
            Log.Info($"Failed to process request to {url} error:{message.exception}");
            beforeSecondTry?.Invoke();
            message.Send(() =>
            {
                if (message.exception != null) Log.Info($"Failed to re-process request to {url} error:{message.exception}");
                whenDone();
            });
        });
    }

    /// <summary>For routines. It ends when the request has gone out, not when its answer has come.</summary>
    public static IEnumerator SendPostRequestCoroutine(AbstractRequest? request, Action<WWWRequest>? callback = null)
    {
        SendPostRequest(request, callback);
        yield break;
    }

    /// <summary>A plain download outside the protocol. The callback gets whatever came, also nothing.</summary>
    public static void SendSimpleRequestToUrl(string url, Action<string> callback, Dictionary<string, string>? headers = null)
    {
        var request = new NetRequest(url) { FailsOnErrorStatus = true, Transport = NetTransport.Engine };
        foreach (var (name, value) in headers ?? []) request.Headers.Add((name, value));
        Net.Send(request, reply =>
        {
            if (reply.Failure != null) Log.Error($"Error while sending request to {url} error: {reply.Failure}");
            callback(reply.Text);
        });
    }

    /// <summary>Sends once, and calls back only when an answer came.</summary>
    public static void SendPostRequestBytes(AbstractRequest? request, Action<WWWRequest> callback)
    {
        if (request == null || WWWRequestEncoder.EncodeRequestWWWPost(request) is not { } message) return;
        message.Send(() =>
        {
            if (message.exception == null) callback(message);
            else Log.Info($"Failed to process request to {request.url} error:{message.exception}");
        });
    }

    /// <summary>For routines, like <see cref="SendPostRequestCoroutine"/>.</summary>
    public static IEnumerator SendPostRequestArrayCoroutine(AbstractRequest? request, IEnumerable<AbstractRequest> list,
        Action<WWWRequest> callback, Action<WWWRequest?> failed)
    {
        SendPostRequestArray(request, list, callback, failed);
        yield break;
    }

    /// <summary>Sends several records as one body; after a failure once more, by the other transport.</summary>
    public static void SendPostRequestArray(AbstractRequest? request, IEnumerable<AbstractRequest> list,
        Action<WWWRequest> callback, Action<WWWRequest?> failed)
    {
        if (WWWRequestEncoder.EncodeRequestWWWPostArray(request, list) is not { } message)
        {
            failed(null);
            return;
        }
        var www = message.www;
        www.Transport = Net.DefaultTransport;
        SendTwice(message, request!.url, () =>
        {
            if (message.exception == null) callback(message);
            else failed(message);
        }, beforeSecondTry: () => www.Transport = www.Transport == NetTransport.Engine ? NetTransport.Own : NetTransport.Engine);
    }
}
