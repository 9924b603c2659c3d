using System.Runtime.InteropServices;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Glow;

/// <summary>Words for whoever has started the program, from a terminal or by a double-click.</summary>
public static partial class Terminal
{
    const uint Parent = uint.MaxValue;
    const int LineLength = 70;

    /// <summary>
    /// Call it before anything is printed. On Windows a program with a window has no terminal of its own, and must ask for the one that
    /// it was started from.
    /// </summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows()) AttachConsole(Parent);
    }

    /// <summary>In a window too when nobody reads the terminal and there is a screen. It returns when that window is closed.</summary>
    public static unsafe void Tell(string title, string text)
    {
        Console.Error.WriteLine(text);
        if (!Console.IsErrorRedirected) return;
        try { SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, InLines(text), null); }
        catch (DllNotFoundException) { }                               // it may be the very library that is missing
    }

    // Not every system does that for its simple windows.
    static string InLines(string text)
    {
        var lines = new StringBuilder();
        int length = 0;
        foreach (string word in text.Split(' '))
        {
            bool fits = length + word.Length < LineLength;
            if (lines.Length > 0) lines.Append(fits ? ' ' : '\n');
            lines.Append(word);
            length = (fits ? length + 1 : 0) + word.Length;
        }
        return lines.ToString();
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(uint process);
}
