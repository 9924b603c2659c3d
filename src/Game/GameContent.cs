namespace Mirelglow;

/// <summary>The game's scenes and other content, for every host that runs it.</summary>
public static class GameContent
{
    public static void Bring(Host host)
    {
        string folder;
        try
        {
            folder = ContentFolder.Find();
        }
        catch (DirectoryNotFoundException error)
        {
            // Rules can be tried without pictures and templates.
            Log.Warning(error.Message);
            return;
        }
        var types = new ContentTypes((typeof(GameContent).Assembly, nameof(Mirelglow)));
        // The scene configuration knows the first ones by their position.
        host.Use(new ContentFolder(folder, types), "Loader", "Menu", "Game", "WorldMap");
        LabelLooks.Bring();
        Ui.TextOf = key => Localization.Get(key);
    }
}
