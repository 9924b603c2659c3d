namespace Mirelglow;

/// <summary>Lays out the icons that the interface's atlas should have. One that it lacks leaves its place empty.</summary>
public sealed class IconGenerator : Component
{
    const int IconWidth = 130, IconHeight = 84;

    static readonly string[] buttonStates = ["__hover", "__pressed", "__disabled"];

    public required SceneObject iconContainer;
    public GuiSettings? guiSettings;
    /// <summary>Orders for the next frame.</summary>
    public bool generateIcons, removeIcons;

    Atlas? Atlas => guiSettings.Alive()?.atlasForChildren;

    public static List<string> GetAllBoosters() =>
        [.. Enum.GetValues<SpellKind>().Where(kind => kind != SpellKind.None).Select(kind => $"Booster{kind}")];

    public static List<string> GetFontIconsList() =>
        ["facebook", "ok", "google", "friends", "arrow", "gift", "life", "addlife", "star", "vip",
            "cup", "ruby", "rubysmall", "gold", "goldsmall"];

    public static List<string> GetIconsList() =>
        ["addlife", "gift", "gift-16", "life", "life-broken", "life-16", "life-big", "ruby", "ruby-big",
            "gold", "gold-big", "vip", "vip-big", "vip-16"];

    public static List<string> GetCustomIconsList() =>
    [
        "star", "star__pressed", "star__disabled", "star-active", "star-passive", "Score", "check", "check-bg", "radio", "radio-bg",
        "MedalBronze", "MedalGold", "MedalSilver", "button-config", "button-config-small", "button-help", "button-facebook", "okGroup",
        "maximize", "minimize", "music-off", "music-on", "moreGames", "photo", "quit", "sound-off",
        "sound-on", "frame-outline", "small-paper",
    ];

    public static List<string> GetHorizontalVerticalIconsList() =>
        ["scrollbar-bg", "scrollbar-fg", "scrollbar-thumb", "progress-bg", "progress-fg", "progress-thumb"];

    public static List<string> GetButtonList() =>
        ["green", "red", "blue", "big", "facebook", "ok", "google", "plus", "close", "round", "back", "play", "next", "restart", "menu"];

    protected override void OnFrame()
    {
        if (generateIcons) GenerateIcons();
        if (removeIcons) RemoveIcons();
        generateIcons = removeIcons = false;
    }

    public void GenerateIcons()
    {
        RemoveIcons();
        if (Atlas == null) return;
        string[] names =
        [
            .. LanguageUtils.GetAllLanguages().Select(language => $"{language}"),
            .. GetAllBoosters(),
            .. GetFontIconsList().Select(name => $"icon-{name}-font"),
            .. GetIconsList().Select(name => $"icon-{name}"),
            .. GetCustomIconsList(),
        ];
        foreach (string name in names) AddSprite(name, check: false);
        GetHorizontalVerticalIconsList().ForEach(AddHorizontalVerticalSprite);
        AddSprite("button", check: false);
        foreach (string name in GetButtonList())
        {
            CheckButtonBorders(name);
            AddSprite($"button-{name}", check: false);
            foreach (string state in buttonStates) AddSprite($"button-{name}{state}", check: true);
        }
        if (iconContainer.Get<Table>() is not { } table) return;
        table.Enabled = true;
        table.Reposition();
    }

    public void RemoveIcons()
    {
        foreach (var icon in iconContainer.Children.ToArray()) DestroyNow(icon);
    }

    /// <param name="check">Only if the atlas has it.</param>
    public void AddSprite(string name, bool check)
    {
        if (!check || Has(name)) Add(name, name);
    }

    /// <summary>A bar is one sprite, or one for each direction.</summary>
    public void AddHorizontalVerticalSprite(string name)
    {
        string[] variants = [name + "-horizontal", name + "-vertical"];
        if (Has(name) || !variants.All(Has)) Add(name, name);
        foreach (string variant in variants.Where(variant => Has(variant) || !Has(name))) Add(variant, name);
    }

    /// <summary>A button must stretch alike in all its states.</summary>
    public void CheckButtonBorders(string name)
    {
        if (Atlas is not { } atlas || atlas.Get($"button-{name}") is not { } plain) return;
        foreach (string state in buttonStates)
            if (atlas.Get(plain.Name + state) is { } variant && variant.Border != plain.Border) atlas.Add(variant.WithBorder(plain.Border));
    }

    bool Has(string sprite) => Atlas?.Has(sprite) == true;

    void Add(string sprite, string objectName)
    {
        var icon = AddChild(iconContainer, Assets.Load<SpriteWidget>("gallery/Icon")!);
        icon.Owner.Name = objectName;
        icon.Depth = iconContainer.Children.Count;
        (icon.Atlas, icon.SpriteName) = (Atlas, sprite);
        icon.Size = default;
        icon.TakeNaturalSize(IconWidth, IconHeight);
        icon.InChildren<LabelWidget>()!.Text = sprite;
    }
}
