/*
 * Starts the standalone game server from the command line and keeps it running until shutdown.
 * Main turns the arguments into options, hands them to Run and answers with an exit code: 2 for
 * arguments it can't use, 1 for a failed start, 0 after an orderly stop. Run starts the listener
 * before it writes the settings file for a game, because that file holds the address.
 */
using System.Net.Sockets;
using System.Text.Encodings.Web;
using System.Text.Json;
using Microsoft.Extensions.Hosting;

namespace Mirelglow.Backend;

static class Program
{
    static async Task<int> Main(string[] arguments)
    {
        if (HostOptions.Read(arguments) is not { } options)
        {
            Console.Error.WriteLine(HostOptions.Usage);
            return 2;
        }
        try
        {
            await Run(options);
            return 0;
        }
        // The last three are what Kestrel makes of an address that it can't listen on.
        catch (Exception error) when (error is StartFailure or IOException or UnauthorizedAccessException
            or SocketException or FormatException or InvalidOperationException)
        {
            Console.Error.WriteLine($"The server can't start.\n{error.Message}");
            return 1;
        }
    }

    static async Task Run(HostOptions options)
    {
        var serverOptions = new ServerOptions
        {
            IsForDevelopment = options.IsForDevelopment, Log = Log, PictureFolder = () => PictureFolder(options),
        };
        using var server = new GameServer(options.Folder, KeyFile.ReadOrCreate(options.Folder), serverOptions);
        // Declared after the server, so it is disposed before it.
        await using var listener = Listener.Build(server, options.Urls);
        await listener.StartAsync();

        // Only now is the port known, where the system was left to choose it.
        string address = options.PublicAddress ?? listener.Urls.First(), file = Path.Combine(options.Folder, "settings.json");
        // The relaxed encoder leaves characters such as + and & readable, where the default one
        // would escape them.
        var layout = new JsonSerializerOptions { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
        PrivateFiles.Write(file, JsonSerializer.Serialize(server.SettingsFor(address), layout) + "\n");

        Log($"Listening on {string.Join(" and ", listener.Urls)}. To play here, copy {file} into the game's data folder.");
        if (!GameServer.CanBeReached(address))
            Log("Games on other machines need HTTPS: put a proxy in front, and name its address with --public.");
        if (options.IsForDevelopment) Log("Anybody can log in as a test player.");
        await listener.WaitForShutdownAsync();
    }

    /// <summary>
    /// Looked up at each call, so an adverts folder put beside the data later still wins over the
    /// one next to the program.
    /// </summary>
    static string PictureFolder(HostOptions options) =>
        Path.Combine(Directory.Exists(Path.Combine(options.Folder, "adverts")) ? options.Folder : AppContext.BaseDirectory, "adverts");

    /// <summary>
    /// The s format writes no time zone, so the Z is added by hand.
    /// </summary>
    static void Log(string line) => Console.WriteLine($"{DateTime.UtcNow:s}Z {line}");
}
