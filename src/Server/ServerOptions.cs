namespace Mirelglow.Backend;

public sealed class ServerOptions
{
    /// <summary>Lets anybody log in as a test player, without any secret.</summary>
    public bool IsForDevelopment { get; init; }

    /// <summary>Off for runs that a calendar would only disturb.</summary>
    public bool GivesDailyBonus { get; init; } = true;

    /// <summary>Called on any thread. No line holds anything that a request carried.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Where the pictures of the catalogue's other games lie. Asked when one is wanted.</summary>
    public Func<string>? PictureFolder { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Gives players the same luck in every run. Secrets never depend on it.</summary>
    public int? Seed { get; init; }

    internal Random Luck => field ??= Seed is { } seed ? new Random(seed) : Random.Shared;

    /// <summary>The text of a catalogue, in place of the data folder's and the server's own.</summary>
    public string? Catalogue { get; init; }
}
