using System.Net;
using System.Text;

namespace Mirelglow.Tests;

public enum Fault { RequestLost, AnswerLost, Late, Doubled, CutShort, CutAtBlock, WronglySigned, HotelPage, EmptyPage, Redirected }

/// <summary>The way between the game and a real server. It misbehaves on order, and otherwise answers within the frame.</summary>
sealed class UnreliableLine(Func<HttpRequestMessage, HttpResponseMessage> server)
{
    sealed record Order(string Path, Fault Fault)
    {
        public int Left;
    }

    readonly List<Order> orders = [];
    readonly List<Action> late = [];

    /// <summary>Every request that the game has sent, by its path.</summary>
    public List<string> Paths { get; } = [];
    /// <summary>Every login that a request has carried.</summary>
    public HashSet<string> Tokens { get; } = [];

    /// <param name="path">Empty for every request.</param>
    public void Spoil(string path, Fault fault, int times = int.MaxValue) => orders.Add(new Order(path, fault) { Left = times });

    /// <summary>Takes all orders back, and lets the late answers through.</summary>
    public void Mend()
    {
        orders.Clear();
        late.ForEach(deliver => deliver());
        late.Clear();
    }

    /// <summary>Takes the orders back; late answers stay on their way.</summary>
    public void StopSpoiling() => orders.Clear();

    /// <summary>Each run of the game disposes its own.</summary>
    public HttpMessageHandler NewHandler() => new Handler(this);

    sealed class Handler(UnreliableLine line) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) => line.Send(request, cancel);
    }

    Task<HttpResponseMessage> Send(HttpRequestMessage request, CancellationToken cancel)
    {
        string path = request.RequestUri!.AbsolutePath[1..];
        Paths.Add(path);
        if (request.Headers.TryGetValues(AbstractRequest.LoginHeader, out var tokens)) Tokens.UnionWith(tokens);
        var fault = orders.Find(order => (order.Path == "" || order.Path == path) && order.Left-- > 0)?.Fault;
        var done = new TaskCompletionSource<HttpResponseMessage>();
        var answer = Answer(request, fault);
        if (fault == Fault.Late)
        {
            late.Add(() => done.TrySetResult(answer));
            cancel.Register(() => done.TrySetCanceled(cancel));       // the game ends before the answer has come
        }
        else done.SetResult(answer);
        return done.Task;
    }

    HttpResponseMessage Answer(HttpRequestMessage request, Fault? fault)
    {
        switch (fault)
        {
            case Fault.RequestLost: throw new HttpRequestException("no connection");
            // A whole number of the cipher's blocks, so that it gets past the first look.
            case Fault.HotelPage:
                return new HttpResponseMessage
                {
                    Content = new StringContent("<html>Welcome! Your room number?".PadRight(64), Encoding.ASCII),
                };
            case Fault.EmptyPage: return new HttpResponseMessage();
            case Fault.Redirected:
                return new HttpResponseMessage(HttpStatusCode.Found) { Headers = { Location = new Uri("https://hotel.example/") } };
            case Fault.Doubled: server(request).Dispose(); break;
        }
        var answer = server(request);
        switch (fault)
        {
            case Fault.AnswerLost: throw new HttpRequestException("the connection was reset");
            case Fault.CutShort or Fault.CutAtBlock:
                byte[] whole = answer.Content.ReadAsByteArrayAsync().Result;
                answer.Content = new ByteArrayContent(whole[..Math.Max(0, whole.Length - (fault == Fault.CutShort ? 5 : 16))]);
                break;
            case Fault.WronglySigned:
                answer.Headers.Remove("SIG");
                answer.Headers.Add("SIG", new string('0', 32));
                break;
        }
        return answer;
    }
}
