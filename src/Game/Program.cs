using Mirelglow;

Host.Prepare = GameContent.Bring;
if (!StartOptions.TryRead(args, out var options, out string fault))
{
    Console.Error.WriteLine(fault);
    Console.Error.WriteLine(StartOptions.Help);
    return 2;
}
try
{
    return options.Command switch
    {
        StartCommand.Help => Say(StartOptions.Help),
        StartCommand.Shot => Shot.Take(options),
        StartCommand.Measure => Measurement.Run(options),
        StartCommand.MeasureScreens => ScreenMeasurement.Run(options),
        StartCommand.TryLevels => BotPlay.Run(options),
        StartCommand.PlayStory => StoryPlay.Run(options),
        StartCommand.TryPopups => PopupTour.Run(options),
        StartCommand.Wander => Wanderer.Run(options),
        _ => GameWindow.Play(options),
    };
}
catch (OptionException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
catch (FolderInUseException error)
{
    Console.Error.WriteLine($"Mirelglow is running already, and two would overwrite each other's saves in {error.Message}.");
    return 1;
}
catch (UnreadableDataException error)
{
    Console.Error.WriteLine($"Mirelglow can't use the folder in which it keeps its saves. {error.Message}");
    return 1;
}
catch (NoDisplayException error)
{
    Console.Error.WriteLine($"Mirelglow needs a screen, and there is none ({error.Message}). " +
        "To start it under a virtual one: xvfb-run -s \"-screen 0 1280x1400x24\" dotnet run --project src/Game");
    return 1;
}

static int Say(string text)
{
    Console.WriteLine(text);
    return 0;
}
