using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Mirelglow.Backend.Tests;

/// <summary>Each test gets a folder, a clock that stands still, and on first use the built-in server on both.</summary>
abstract class ServerTest : IDisposable
{
    protected sealed class StillClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2031, 5, 1, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }

    readonly DirectoryInfo scratch = Directory.CreateTempSubdirectory("mirelglow-server-");
    BuiltInServer? server;

    protected StillClock Clock { get; } = new();
    protected ConcurrentQueue<string> Logged { get; } = [];
    protected string Folder => Path.Combine(scratch.FullName, "server");

    /// <summary>The sections of the catalogue; they count from the next start.</summary>
    protected string? Catalogue { get; set; }
    protected bool IsForDevelopment { get; set; }

    protected ServerOptions Options => new()
    {
        Clock = Clock, Log = Logged.Enqueue, IsForDevelopment = IsForDevelopment,
        Catalogue = Catalogue == null ? null : $"<catalogue>{Catalogue}</catalogue>",
    };

    protected BuiltInServer BuiltIn => server ??= new BuiltInServer(Folder, Options);
    protected HttpClient Http => new(BuiltIn, disposeHandler: false) { BaseAddress = new Uri(BuiltInServer.Address) };

    protected Client Device(string uid) => new(Http, BuiltIn.Keys, uid);

    protected async Task<Client> LoggedIn(string uid = "device-of-ann")
    {
        var device = Device(uid);
        Assert.That((await device.LogIn()).Error, Is.Null);
        return device;
    }

    protected void Stop()
    {
        server?.Dispose();
        server = null;
    }

    /// <summary>The first column, as whoever runs the server would see it.</summary>
    protected List<object> Sql(string statement)
    {
        using var file = new SqliteConnection($"Data Source={Path.Combine(Folder, "server.db")};Pooling=False");
        file.Open();
        using var rows = new SqliteCommand(statement, file).ExecuteReader();
        var values = new List<object>();
        while (rows.Read()) values.Add(rows[0]);
        return values;
    }

    protected static string[] Each(JsonNode list, string name) => [.. list.AsArray().Select(item => item![name]!.ToString())];

    public void Dispose()
    {
        Stop();
        scratch.Delete(recursive: true);
    }
}
