using System.Buffers.Binary;
using System.ComponentModel;
using System.Diagnostics;
using System.IO.Pipes;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace WindowTests;

/// <summary>A screen in memory with a mouse and a keyboard, for a game that runs as its player would start it.</summary>
sealed partial class VirtualScreen : IDisposable
{
    readonly Process server;
    readonly string folder = Directory.CreateTempSubdirectory("screen-").FullName;

    VirtualScreen(int width, int height)
    {
        // The server picks a free number and tells it through the pipe; its picture lies in a file that we can read.
        using var pipe = new AnonymousPipeServerStream(PipeDirection.In, HandleInheritability.Inheritable);
        // Without -noreset it begins anew whenever the last program leaves it, and cuts off the game that comes at that moment.
        server = Process.Start(new ProcessStartInfo("Xvfb",
            ["-displayfd", pipe.GetClientHandleAsString(), "-screen", "0", $"{width}x{height}x24", "-fbdir", folder,
                "-nolisten", "tcp", "-noreset"])
            { RedirectStandardError = true })!;
        server.BeginErrorReadLine();
        pipe.DisposeLocalCopyOfClientHandle();
        using var answer = new StreamReader(pipe);
        Name = ":" + answer.ReadLine();
        Assert.That(Name, Does.Match(@"^:\d+$"), "Xvfb tells the number of its screen");
    }

    /// <summary>For the DISPLAY variable.</summary>
    public string Name { get; }

    /// <summary>Skips the test on a machine without the programs that this needs.</summary>
    public static VirtualScreen Open(int width = 1280, int height = 1400)
    {
        foreach (string program in (string[])["Xvfb", "xdotool"])
            if (!IsInstalled(program))
                Assert.Ignore($"{program} is not installed, so no window is tried. On Debian: apt-get install xvfb xdotool");
        return new VirtualScreen(width, height);
    }

    /// <summary>Runs xdotool, which moves this screen's real mouse and keys, and answers what it prints.</summary>
    public string Do(params string[] arguments)
    {
        var start = new ProcessStartInfo("xdotool", arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = Name;
        using var tool = Process.Start(start)!;
        string answer = tool.StandardOutput.ReadToEnd().Trim();
        tool.WaitForExit();
        return answer;
    }

    /// <summary>Tells the window that it is in full screen, as a desktop would, and changes nothing else.</summary>
    public void CallFullScreen(string window)
    {
        const nint ListOfNames = 4;
        nint display = XOpenDisplay(Name);
        nint state = XInternAtom(display, "_NET_WM_STATE", 0), full = XInternAtom(display, "_NET_WM_STATE_FULLSCREEN", 0);
        XChangeProperty(display, nint.Parse(window), state, ListOfNames, 32, 0, in full, 1);
        XCloseDisplay(display);
    }

    /// <summary>What stands on the screen now.</summary>
    public SKBitmap Picture()
    {
        // The X window dump format: big-endian numbers, then a colour table, then the pixels.
        byte[] dump = File.ReadAllBytes(Path.Combine(folder, "Xvfb_screen0"));
        int Number(int index) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(index * 4));
        int headerSize = Number(0), width = Number(4), height = Number(5), lineSize = Number(12), colors = Number(19);
        var picture = new SKBitmap(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        var pixels = picture.GetPixelSpan();
        for (int y = 0; y < height; y++)
            dump.AsSpan(headerSize + colors * 12 + y * lineSize, width * 4).CopyTo(pixels[(y * picture.RowBytes)..]);
        return picture;
    }

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static bool IsInstalled(string program) =>
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator)
            .Any(folder => File.Exists(Path.Combine(folder, program)));

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string name);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial int XChangeProperty(
        nint display, nint window, nint name, nint type, int bits, int mode, in nint values, int count);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
