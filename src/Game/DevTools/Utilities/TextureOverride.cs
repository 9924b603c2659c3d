using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>For artists: F5 puts picture files from "Samples" in the data folder on the pieces that lie on the board.</summary>
public sealed class TextureOverride : Component
{
    static readonly ColorKind[] colors =
        [ColorKind.Green0, ColorKind.Red1, ColorKind.Yellow2, ColorKind.Violet3, ColorKind.Orange4, ColorKind.Blue5];

    /// <summary>The next frame reads all pictures.</summary>
    public bool loadTexture;
    public SceneObject? background;
    /// <summary>F6 shows and hides it.</summary>
    public SceneObject? toggle;

    public static string GetTextureFilename(string name)
    {
        string address = new Uri(Path.Combine(Device.DataFolder, "Samples", name + ".png")).AbsoluteUri;
        Log.Info("LogoScene texture: " + address);
        return address;
    }

    protected override void OnFrame()
    {
        if (GlobalSetup.developer)
        {
            if (Utils.GetKeyDown(Key.F6) && toggle != null) toggle.Active = !toggle.Active;
            loadTexture |= Utils.GetKeyDown(Key.F5);
        }
        if (!loadTexture) return;
        loadTexture = false;
        ReadAll();
    }

    void ReadAll()
    {
        (string Name, Action<Texture, ColorKind> Put)[] coloured =
            [("Normal", SetNormalTexture), ("LineHorizontal", SetHorizontalTexture), ("LineVertical", SetVerticalTexture),
                ("Wrapped", SetWrappedTexture)];
        (string Name, Action<Texture> Put)[] plain =
        [
            ("Highlight", SetSelectionTexture), ("Joker", SetJokerTexture), ("Mega", SetMegaTexture), ("Block", SetPlaygroundBackTexture),
            ("Background", SetBackgroundTexture),
        ];
        foreach (var (name, put) in coloured)
            foreach (var color in colors) StartRoutine(DownloadTexture(put, GetTextureFilename($"{name}{color}"), color));
        foreach (var (name, put) in plain) StartRoutine(DownloadTexture(put, GetTextureFilename(name)));
    }

    public static IEnumerator DownloadTexture(Action<Texture, ColorKind> done, string address, ColorKind color) =>
        DownloadTexture(picture => done(picture, color), address);

    /// <summary>A picture that is not there is no fault: whoever tries one out does not bring all the others.</summary>
    public static IEnumerator DownloadTexture(Action<Texture> done, string address)
    {
        Log.Info("Start Downloading texsture: " + address);
        var download = new GetWWW(address);
        yield return download;
        Log.Info("Finish Downloading: " + address);
        if (download.error is { } error) Log.Info("Downloading error:" + error);
        else if (download.texture is { } picture) done(picture);
        else Log.Warning("Null texture?");
    }

    public static void SetNormalTexture(Texture picture, ColorKind color) => Put<NormalCandy>(picture, candy => candy.Color == color);

    public static void SetHorizontalTexture(Texture picture, ColorKind color) =>
        PutOnLines(picture, color, LineCandyOrientation.Horizontal);

    public static void SetVerticalTexture(Texture picture, ColorKind color) => PutOnLines(picture, color, LineCandyOrientation.Vertical);
    public static void SetWrappedTexture(Texture picture, ColorKind color) => Put<WrappedCandy>(picture, candy => candy.Color == color);
    public static void SetSelectionTexture(Texture picture) => Put<SelectionObject>(picture);
    public static void SetJokerTexture(Texture picture) => Put<JokerCandy>(picture);
    public static void SetMegaTexture(Texture picture) => Put<MegaCandy>(picture);
    public static void SetPlaygroundBackTexture(Texture picture) => Put<PlaygroundBack>(picture);

    /// <summary>As high as the window.</summary>
    public void SetBackgroundTexture(Texture picture)
    {
        if (background.Alive()?.Get<SpriteRenderer>() is not { } renderer) return;
        renderer.Sprite = Sprite.FromTexture(picture);
        renderer.Owner.LocalScale = new Vector3(new Vector2(UIUtils.GetCameraHeight() / renderer.Sprite.WorldSize.Y), 1);
    }

    static void PutOnLines(Texture picture, ColorKind color, LineCandyOrientation orientation) =>
        Put<LineCandy>(picture, candy => candy.Color == color && candy.orientation == orientation);

    static void Put<T>(Texture picture, Predicate<T>? fits = null) where T : Component
    {
        var sprite = Sprite.FromTexture(picture);
        foreach (var piece in Stage.FindAll<T>())
            if (fits?.Invoke(piece) != false) piece.InChildren<SpriteRenderer>()?.Sprite = sprite;
    }
}
