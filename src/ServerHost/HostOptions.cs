namespace Mirelglow.Backend;

/// <summary>The command line of the standalone server.</summary>
sealed record HostOptions(string Folder, string[] Urls, string? PublicAddress, bool IsForDevelopment)
{
    public const string Usage = """
        The game server of Mirelglow, for several players.
          --data FOLDER      its database, its keys, the settings.json for players, and a catalogue.xml and adverts if it has its own
          --urls URL[;URL]   where it listens, in plain HTTP; http://127.0.0.1:8080 unless given
          --public URL       the https address under which players on other machines reach it
          --development      lets anybody log in as a test player
        """;

    /// <summary>None when the line is not as <see cref="Usage"/> says.</summary>
    public static HostOptions? Read(string[] words)
    {
        var options = new HostOptions("", ["http://127.0.0.1:8080"], PublicAddress: null, IsForDevelopment: false);
        for (int i = 0; i < words.Length; i++)
        {
            bool hasValue = i + 1 < words.Length;
            switch (words[i])
            {
                case "--data" when hasValue: options = options with { Folder = words[++i] }; break;
                case "--urls" when hasValue && !words[i + 1].Contains("https:"):
                    options = options with { Urls = words[++i].Split(';') };
                    break;
                case "--public" when hasValue && GameServer.CanBeReached(words[i + 1]):
                    options = options with { PublicAddress = words[++i] };
                    break;
                case "--development": options = options with { IsForDevelopment = true }; break;
                default: return null;
            }
        }
        return options.Folder == "" ? null : options;
    }
}
