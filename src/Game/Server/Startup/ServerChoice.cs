using Mirelglow.Backend;
using Worker = System.Threading.Tasks.Task;

namespace Mirelglow;

/// <summary>
/// Which server a run plays with: the one that the local settings name, none when they name the empty address, and without a word
/// of them the built-in one.
/// </summary>
static class ServerChoice
{
    const string AddressName = nameof(ProjectConfig.lobbyServerAddress), ListName = nameof(ProjectConfig.loadBalancerUrl);

    sealed class Made
    {
        public bool IsOffline, IsBuiltIn;
    }

    /// <summary>The player wants no server, or the settings for it are of no use.</summary>
    public static bool IsOffline => Host.Current.State<Made>().IsOffline;

    /// <summary>It has no players but this one.</summary>
    public static bool IsBuiltIn => Host.Current.State<Made>().IsBuiltIn;

    /// <summary>Starts the built-in server, unless the settings speak of another. It needs no host, and returns at once.</summary>
    /// <param name="folder">For its keys and saves. None: it forgets everything when the run ends.</param>
    public static BuiltInServer? StartBuiltIn(JsonObject settings, string? folder, bool isForDevelopment, bool givesDailyBonus = true) =>
        settings.Has(AddressName) || settings.Has(ListName) ? null
            : new BuiltInServer(folder, new ServerOptions
            {
                IsForDevelopment = isForDevelopment, GivesDailyBonus = givesDailyBonus, Log = static line => Log.Warning(line),
                PictureFolder = static () => Path.Combine(ContentFolder.Find(), "adverts"),
                Seed = folder == null ? 0 : null,                      // a run that is forgotten can be repeated
            });

    /// <summary>Before anybody reads the configuration. The host ends the built-in server with the run.</summary>
    public static void Make(BuiltInServer? builtIn)
    {
        if (builtIn == null)
        {
            Host.Current.State<Made>().IsOffline = !AreSettingsUsable();
            return;
        }
        Host.Current.State<Made>().IsBuiltIn = true;
        foreach (var (name, value) in builtIn.Settings) LocalSettings.Json[name] = value;
        Host.Current.Transfers.Serve(BuiltInServer.Address, Host.Current.Platform is MemoryPlatform ? new AtOnce(builtIn) : builtIn);
    }

    static bool AreSettingsUsable()
    {
        string address = LocalSettings.Get(AddressName);
        if (address == "" && LocalSettings.Get(ListName) == "") return false;
        if (ProtocolKeys.TryRead(LocalSettings.Get, out _, out string? problem) && address != ""
            && !(address.EndsWith('/') && GameServer.CanBeReached(address)))
            problem = $"\"{AddressName}\" must begin with https:// (http:// only for this machine) and end with /";
        if (problem != null) Log.Error($"The game plays without a server: in {LocalSettings.FileName}, {problem}.");
        return problem == null;
    }

    /// <summary>
    /// Without a window, frames run as fast as they can. So that every run shows the same, each answer is there in the next one.
    /// </summary>
    sealed class AtOnce(HttpMessageHandler server) : DelegatingHandler(server)
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
            Worker.FromResult(Worker.Run(() => base.SendAsync(request, cancel), cancel).GetAwaiter().GetResult());
    }
}
