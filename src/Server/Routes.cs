namespace Mirelglow.Backend;

enum RouteKind { Open, Read, Change }

sealed record Route(RouteKind Kind, Func<Call, Reply> Answer);

/// <summary>A signed request, opened.</summary>
sealed record Call(Fields Body, Query Query, string Token)
{
    /// <summary>By the token, whatever the body says. Open paths have none.</summary>
    public Login Login { get; init; } = null!;

    public long Player => Login.Player;
}

/// <summary>Which service answers which path. Each request runs alone, in one step of the database.</summary>
sealed class Routes
{
    readonly Dictionary<string, Route> calls = [];
    readonly Dictionary<string, Func<Query, ServerAnswer>> pages = [];

    /// <summary>For a logged-in player. It counts once: sent again unchanged, it gets the first answer.</summary>
    public void Change(string path, Func<Call, Reply> answer) => calls.Add(path, new Route(RouteKind.Change, answer));

    /// <inheritdoc cref="Change(string, Func{Call, Reply})"/>
    public void Change(string path, Action<Call> act) => Change(path, call =>
    {
        act(call);
        return Reply.Nothing;
    });

    /// <summary>For a logged-in player, and harmless to repeat.</summary>
    public void Read(string path, Func<Call, Reply> answer) => calls.Add(path, new Route(RouteKind.Read, answer));

    /// <summary>For any game that has our keys, and harmless to repeat.</summary>
    public void Open(string path, Func<Call, Reply> answer) => calls.Add(path, new Route(RouteKind.Open, answer));

    /// <summary>For anybody: a plain download or form, neither signed nor enciphered.</summary>
    public void Page(string path, Func<Query, ServerAnswer> answer) => pages.Add(path, answer);

    public Route? FindCall(string path) => calls.GetValueOrDefault(path);
    public Func<Query, ServerAnswer>? FindPage(string path) => pages.GetValueOrDefault(path);
}
