using System.Numerics;
using SkiaSharp;

namespace Glow;

/// <summary>Pictures, scenes and all else but the code are not where the program is.</summary>
public sealed class MissingContentException(string message) : Exception(message);

/// <summary>
/// The built content: atlases and their sprites, fonts, sounds, templates, scenes and plain files, each read on first use.
/// "default" is an atlas, "icon-ruby" a sprite, "scenery/level-marsh" one of a certain atlas, "Roboto-Black" a font,
/// "button" or "sounds/button" a clip, "ui/Button" a template, "Localization.csv" a plain file.
/// </summary>
public sealed class ContentFolder : IAssetSource, IContentIndex
{
    readonly string folder, texts;
    readonly ContentTypes types;
    readonly Dictionary<string, Atlas> atlases = new(StringComparer.Ordinal);
    readonly Dictionary<string, PicturePage[]> pages = new(StringComparer.Ordinal);
    readonly Dictionary<Texture, PicturePage> pageOf = [];
    readonly Dictionary<string, ContentNode?> files = new(StringComparer.Ordinal);
    readonly Dictionary<string, TreePlan> plans = new(StringComparer.Ordinal);
    readonly Dictionary<string, HashSet<PicturePage>> pagesOfPlans = new(StringComparer.Ordinal);
    readonly Dictionary<string, SceneObject> unfinished = [];
    HashSet<PicturePage> pagesOfScene = [];
    HashSet<PicturePage>? usedByPlan;
    HashSet<string>? textKeys;

    /// <param name="folder">Where the build has put it.</param>
    /// <param name="types">The classes that templates may name.</param>
    /// <param name="sources">Where templates, scenes and texts lie, when not beside the rest.</param>
    public ContentFolder(string folder, ContentTypes types, string? sources = null)
    {
        this.folder = folder;
        this.types = types;
        texts = sources ?? folder;
        string place = Path.Combine(folder, "atlases");
        if (Directory.Exists(place))
            foreach (string file in Directory.GetFiles(place, "*.atlas").Order(StringComparer.Ordinal))
                if (ReadAtlas(file) is { } atlas) Add(atlas);
    }

    /// <summary>Beside the program when the game is installed, else where the build leaves it.</summary>
    /// <exception cref="MissingContentException"/>
    public static string Find()
    {
        string beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (IsWhole(beside)) return beside;
        for (string? above = AppContext.BaseDirectory; above != null; above = Path.GetDirectoryName(above))
            if (Path.Combine(above, "artifacts", "content") is var built && IsWhole(built)) return built;
        throw new MissingContentException(
            $"No content beside {AppContext.BaseDirectory} and none in artifacts/content above it: build the game's project.");
    }

    // The build writes the texts last, and may have been stopped.
    static bool IsWhole(string folder) => Directory.Exists(Path.Combine(folder, "texts"));

    public IReadOnlyCollection<Atlas> Atlases => atlases.Values;

    /// <summary>From now on workers read pictures that will be drawn soon. Without them each is read when it is first drawn.</summary>
    internal void ReadPicturesAhead(SceneView view)
    {
        foreach (var page in pageOf.Values) page.Texture.Fetch = () => page.Preload(view.IsSmall);
    }

    /// <summary>Reads the pictures that a scene names on workers, and answers how much of them is there: 1 is all.</summary>
    /// <param name="isSmall">The window is <see cref="SceneView.IsSmall"/>, or not open yet.</param>
    public float PreloadScene(string name, bool isSmall = true)
    {
        string path = ScenePath(name);
        try
        {
            Plan(path);
        }
        catch (Exception error) when (error is ContentException or FileNotFoundException)
        {
            return 1;   // Building the scene will tell.
        }
        var wanted = SurePages(pagesOfPlans[path]);
        int ready = 0;
        foreach (var page in wanted)
            if (page.Preload(isSmall)) ready++;
        return wanted.Count == 0 ? 1 : (float)ready / wanted.Count;
    }

    /// <summary>
    /// Frees pages that nobody has drawn since the last call, but for the small pictures that the scene may want at any moment.
    /// </summary>
    public void ReleaseUnused()
    {
        foreach (var page in pageOf.Values) page.ReleaseUnused(isKept: page.IsShared && pagesOfScene.Contains(page));
    }

    public object? Load(string path, Type kind)
    {
        if (kind == typeof(Atlas)) return atlases.GetValueOrDefault(path);
        if (kind == typeof(Sprite)) return Sprite(path);
        if (kind == typeof(Texture))
            return Sprite(path) is { } sprite && sprite.Area.Size == new Vector2(sprite.Texture.Width, sprite.Texture.Height)
                ? sprite.Texture
                : null;
        if (kind == typeof(Font)) return FontFile(path) is var font && File.Exists(font) ? Font.FromFile(font) : null;
        if (kind == typeof(AudioClip)) return SoundFile(path) is { } sound ? AudioClip.Load(sound) : null;
        if (kind == typeof(byte[])) return PlainFile(path) is { } file ? File.ReadAllBytes(file) : null;
        if (TemplateFile(path) is not { } template) return null;
        if (kind == typeof(SceneObject)) return unfinished.GetValueOrDefault(path) ?? Template(path);
        return IsTree(template)
            ? null
            : ContentException.Guard(fault => new TreeReader(types, this, fault).ReadAsset(template))?.Make(new TreeBuild(0), null);
    }

    /// <summary>Names of the scenes in and below scenes/, in order.</summary>
    public IEnumerable<string> Scenes => ScenePaths.Keys.Order(StringComparer.Ordinal);

    /// <summary>Where a scene lies, without the file's ending. Folders only keep order: a scene goes by its file's name.</summary>
    public string ScenePath(string name) => ScenePaths.GetValueOrDefault(name) ?? Path.Combine("scenes", name);

    Dictionary<string, string> ScenePaths => field ??= PathsIn("scenes").ToDictionary(path => Path.GetFileName(path));

    /// <summary>Makes the objects of a scene: to be called while the scene is built.</summary>
    public void BuildScene(string name)
    {
        string path = ScenePath(name);
        var plan = Plan(path);
        pagesOfScene = pagesOfPlans[path];
        foreach (var page in SurePages(pagesOfScene))
        {
            if (page.IsShared) SceneView.Current.Expect(page.Texture);
            else page.Texture.Fetch?.Invoke();
        }
        plan.Build();
    }

    /// <summary>
    /// Of lone pictures of one size, such as backgrounds, a scene names several and shows one: that one is read when it is drawn.
    /// </summary>
    static List<PicturePage> SurePages(HashSet<PicturePage> named) =>
    [
        .. named.Where(page => page.IsShared
            || !named.Any(other =>
                other != page && (other.Texture.Width, other.Texture.Height) == (page.Texture.Width, page.Texture.Height))),
    ];

    /// <summary>Reads every template, scene and text table, and reports what the game would stumble over.</summary>
    public void Check(ContentFault fault)
    {
        TextTable.Check(TextTables(), fault);
        foreach (string path in TemplatesAndScenes())
        {
            if (Read(path, fault) is not { } root) continue;
            var reader = new TreeReader(types, this, fault, isCheck: true);
            if (HasObjects(root)) reader.Read(root);
            else reader.ReadAsset(root);
        }
    }

    /// <summary>
    /// A fresh copy of every component of all templates and scenes, without hooks. For content that has passed <see cref="Check"/>.
    /// </summary>
    public List<(Component Component, ContentNode Node)> MakeAllComponents()
    {
        var made = new List<(Component, ContentNode)>();
        Host.Current.World.Build(() =>
        {
            foreach (string path in TemplatesAndScenes())
                if (ContentException.Guard(fault => Read(path, fault)) is { } root && HasObjects(root))
                    made.AddRange(Plan(path).BuildComponents());
        });
        return made;
    }

    IEnumerable<string> TemplatesAndScenes() => PathsIn("templates").Concat(PathsIn("scenes"));

    IEnumerable<string> PathsIn(string place) =>
        FilesIn(place, "*.xml", SearchOption.AllDirectories).Select(file => Path.ChangeExtension(Path.GetRelativePath(texts, file), null));

    SceneObject Template(string path)
    {
        string place = Path.Combine("templates", path);
        var plan = Plan(place);
        // Its first copy may come in the middle of an explosion, and should not wait for its page.
        // The scene keeps the page from now on, and its next visit reads it ahead. Not a large one: a map knows the templates of
        // every popup and building, and would hold all their pictures.
        foreach (var page in pagesOfPlans[place].Where(page => page.IsCheapToKeep))
        {
            pagesOfScene.Add(page);
            SceneView.Current.Expect(page.Texture);
        }
        // Templates may refer to each other in a circle: the second one gets the first as far as it stands.
        try
        {
            return plan.Build(made => unfinished[path] = made);
        }
        finally
        {
            unfinished.Remove(path);
        }
    }

    TreePlan Plan(string path)
    {
        if (plans.TryGetValue(path, out var plan)) return plan;
        var outer = usedByPlan;
        usedByPlan = pagesOfPlans[path] = [];
        try
        {
            return plans[path] = ContentException.Guard(fault => Read(path, fault) is { } root
                ? new TreeReader(types, this, fault).Read(root)
                : null)
                ?? throw new FileNotFoundException($"No objects in {path}.xml.");
        }
        finally
        {
            usedByPlan = outer;
        }
    }

    ContentNode? Read(string path, ContentFault fault)
    {
        if (files.TryGetValue(path, out var node)) return node;
        string file = Path.Combine(texts, path + ".xml");
        return files[path] = File.Exists(file) ? ContentNode.Read(file, fault) : null;
    }

    ContentNode? TemplateFile(string path) => ContentException.Guard(fault => ((IContentIndex)this).Template(path, fault));

    static bool IsTree(ContentNode root) => root.Name is "object" or "use";

    static bool HasObjects(ContentNode root) => IsTree(root) || root.Name == "scene";

    ContentNode? IContentIndex.Template(string path, ContentFault fault) => Read(Path.Combine("templates", path), fault);

    bool IContentIndex.HasAsset(string path, Type kind)
    {
        if (kind == typeof(Atlas))
        {
            // Whoever names an atlas may take pictures from it.
            usedByPlan?.UnionWith(pages.GetValueOrDefault(path, []).Where(page => page.IsCheapToKeep));
            return atlases.ContainsKey(path);
        }
        if (kind == typeof(Sprite) || kind == typeof(Texture)) return Sprite(path) != null;
        if (kind == typeof(Font)) return File.Exists(FontFile(path));
        if (kind == typeof(AudioClip)) return SoundFile(path) != null;
        if (kind == typeof(byte[])) return PlainFile(path) != null;
        return ((IContentIndex)this).Template(path, (_, _, _) => { }) is { } root && types.Find(root.Name)?.IsAssignableTo(kind) == true;
    }

    bool IContentIndex.HasSound(string name) => SoundFile(name) != null;

    bool IContentIndex.HasText(string key)
    {
        if (textKeys == null)
        {
            textKeys = new HashSet<string>(StringComparer.Ordinal);
            foreach (string table in TextTables()) textKeys.UnionWith(TextTable.Keys(File.ReadAllText(table)));
        }
        return textKeys.Contains(key);
    }

    Sprite? Sprite(string name)
    {
        Sprite? found = null;
        if (name.IndexOf('/') is var slash and > 0 && atlases.TryGetValue(name[..slash], out var atlas))
            found = atlas.Get(name[(slash + 1)..]);
        else
            foreach (var candidate in atlases.Values)
                if ((found = candidate.Get(name)) != null) break;
        if (found != null) usedByPlan?.Add(pageOf[found.Texture]);
        return found;
    }

    string[] TextTables() => FilesIn("texts", "*.csv");

    string[] FilesIn(string place, string pattern, SearchOption depth = SearchOption.TopDirectoryOnly) =>
        Path.Combine(texts, place) is var full && Directory.Exists(full) ? Directory.GetFiles(full, pattern, depth) : [];

    string FontFile(string name) => Path.Combine(folder, "fonts", name + ".ttf");

    string? SoundFile(string name)
    {
        foreach (string place in (ReadOnlySpan<string>)["", "sounds", "music"])
            if (Path.Combine(folder, place, name + ".opus") is var file && File.Exists(file)) return file;
        return null;
    }

    string? PlainFile(string path)
    {
        foreach (string place in (ReadOnlySpan<string>)["", "texts", "levels"])
            if (Path.Combine(texts, place, path) is var file && File.Exists(file)) return file;
        return null;
    }

    static AtlasFile? ReadAtlas(string file)
    {
        try
        {
            return AtlasFile.Read(file);
        }
        catch (Exception error)                                        // damaged bytes fail in many ways
        {
            Log.Error($"The pictures of {file} are missing: {error.Message}");
            return null;
        }
    }

    void Add(AtlasFile file)
    {
        var own = pages[file.Name] = [.. file.Pages.Select(page => new PicturePage(page))];
        atlases[file.Name] = Atlas.From(file, [.. own.Select(page => page.Texture)]);
        foreach (var page in own) pageOf.Add(page.Texture, page);
        foreach (var page in own) page.Texture.IsFine = page.Texture.Width % 2 == 0 && page.Texture.Height % 2 == 0;
        foreach (var picture in file.Pictures)
        {
            var page = own[picture.Page];
            page.Texture.IsFine &= picture.IsFine;
            page.IsShared |= picture.Area.Size != new SKSizeI(page.Texture.Width, page.Texture.Height);
            // Backgrounds are never drawn smaller than they are.
            if (!page.IsShared && picture.Area.Width <= picture.ShownWidth) page.Texture.Mipmaps = false;
        }
    }
}
