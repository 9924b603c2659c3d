namespace Mirelglow;

/// <summary>Why the game can't start or go on, in words for who wanted to play. They ask nothing of the game, not even its language.</summary>
static class StartFault
{
    /// <summary>For a fault of the game's own, which ends it in the middle.</summary>
    public static string Stopped(string log) =>
        $"Something has gone wrong in Mirelglow itself. All that you have won is kept: just start it again. What happened stands in {log}";

    /// <returns>None for a fault of the game's own.</returns>
    public static string? Explain(Exception error) => error switch
    {
        OptionException => error.Message,
        FolderInUseException => $"Mirelglow is running already, and two would overwrite each other's saves in {error.Message}.",
        UnreadableDataException => $"Mirelglow can't use the folder in which it keeps its saves. {error.Message}",
        NoDisplayException => $"Mirelglow needs a screen, and there is none ({error.Message}). Start it on a desktop.",
        NoWindowException => $"Mirelglow can't open its window on this screen ({error.Message}).",
        MissingLibraryException => $"Mirelglow can't open its window: this system lacks the library {error.Message}. " +
            "On Debian and Ubuntu it comes with: sudo apt install libegl1 libgl1 libgl1-mesa-dri",
        MissingContentException when IsAmongSources => "The pictures and sounds are not built yet, or not to the end: run dotnet build.",
        MissingContentException => "Mirelglow lacks its folder \"content\". Copy or unpack the game as a whole, and start it there.",
        DllNotFoundException => $"A part of Mirelglow can't be loaded. {error.Message}",
        TypeInitializationException { InnerException: { } cause } => Explain(cause),
        _ => null,
    };

    static bool IsAmongSources
    {
        get
        {
            string? folder = AppContext.BaseDirectory;
            while (folder != null && !File.Exists(Path.Combine(folder, "Mirelglow.slnx"))) folder = Path.GetDirectoryName(folder);
            return folder != null;
        }
    }
}
