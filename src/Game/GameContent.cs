namespace Mirelglow;

/// <summary>The game's scenes and other content, for every host that runs it.</summary>
public static class GameContent
{
    // The scene configuration knows the first ones by their position.
    static readonly string[] firstScenes =
        ["Loader", "Menu", "Game", "Places", .. Enumerable.Range(1, 9).Select(place => $"Map{place}"), "Editor", "Starring"];

    public static void Bring(Host host) => Bring(host, Read());

    public static void Bring(Host host, ContentFolder content)
    {
        host.Use(content, firstScenes);
        LabelLooks.Bring();
        Ui.TextOf = key => Localization.Get(key);
    }

    sealed class ForContentCheck : IContentSetUp
    {
        public void Bring(Host host, ContentFolder content) => GameContent.Bring(host, content);
        public Writing WritingOf(string language) => Localization.WritingOf(language);
    }

    /// <summary>Reads what stands in the content, on any thread.</summary>
    public static ContentFolder Read() =>
        new(ContentFolder.Find(), new ContentTypes((typeof(GameContent).Assembly, nameof(Mirelglow))));
}
