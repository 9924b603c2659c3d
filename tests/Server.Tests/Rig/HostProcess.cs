using System.Diagnostics;
using System.Text.Json.Nodes;

namespace Mirelglow.Backend.Tests;

/// <summary>The standalone server as a process of its own, on a free port of this machine, reached by the settings that it wrote.</summary>
sealed class HostProcess : IDisposable
{
    readonly Task<string> output;

    public HostProcess(string folder)
    {
        Process = Start("--data", folder, "--urls", "http://127.0.0.1:0");
        if (Process.StandardOutput.ReadLine() is not { } greeting) throw new InvalidOperationException(Process.StandardError.ReadToEnd());
        output = Process.StandardOutput.ReadToEndAsync()
            .ContinueWith(rest => $"{greeting}\n{rest.Result}{Process.StandardError.ReadToEnd()}");

        var settings = JsonNode.Parse(File.ReadAllText(Path.Combine(folder, "settings.json")))!;
        Keys = ProtocolKeys.TryRead(name => (string?)settings[name], out var keys, out string? problem)
            ? keys
            : throw new InvalidDataException(problem);
        Http = new HttpClient(new SocketsHttpHandler { UseProxy = false })
        {
            BaseAddress = new Uri((string)settings["lobbyServerAddress"]!),
        };
    }

    public Process Process { get; }
    public ProtocolKeys Keys { get; }
    public HttpClient Http { get; }

    public static Process Start(params string[] arguments) => Process.Start(
        new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Mirelglow.ServerHost.dll"), .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;

    /// <summary>Without warning. Answers all that it has written.</summary>
    public string Kill()
    {
        Process.Kill();
        Process.WaitForExit();
        return output.Result;
    }

    public void Dispose()
    {
        Kill();
        Http.Dispose();
        Process.Dispose();
    }
}
