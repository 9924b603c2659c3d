namespace Mirelglow;

/// <summary>Something that has a Chinese form beside the usual one, and follows the language.</summary>
public abstract class ByLanguage : Component
{
    public abstract void UpdateLanguage();

    /// <summary>None when neither is set: nothing changes then.</summary>
    protected static T? Choose<T>(T? english, T? chinese) where T : class =>
        The.languageSetup.CurrentLanguage == Language.Chinese && chinese != null ? chinese : english;

    protected override void OnCreated() => LanguageUtils.onLanguageChange += UpdateLanguage;
    protected override void OnEnabled() => UpdateLanguage();
    protected override void OnDestroyed() => LanguageUtils.onLanguageChange -= UpdateLanguage;
}

/// <summary>A picture with words in it, on its object's renderer or widget.</summary>
public sealed class SpriteByLanguage : ByLanguage
{
    public Sprite? EnglishTexture, ChineseTexture;

    public override void UpdateLanguage() => UpdateLanguage(Owner);

    public void UpdateLanguage(SceneObject logoObject)
    {
        if (Choose(EnglishTexture, ChineseTexture) is not { } sprite) return;
        logoObject.Get<SpriteRenderer>()?.Sprite = sprite;
        logoObject.Get<Sprite2DWidget>()?.Sprite = sprite;
    }
}

/// <summary>Shows another object's pair of pictures.</summary>
public sealed class SpriteByLanguageLoader : ByLanguage
{
    public required SpriteByLanguage textureByLanguage;

    public override void UpdateLanguage() => textureByLanguage.UpdateLanguage(Owner);
}

/// <summary>A whole texture with words in it, at its own size.</summary>
public sealed class TextureByLanguage : ByLanguage
{
    public Texture? EnglishTexture, ChineseTexture;

    public override void UpdateLanguage() => UpdateLanguage(Get<TextureWidget>());

    public void UpdateLanguage(TextureWidget? logoObject)
    {
        if (logoObject == null || Choose(EnglishTexture, ChineseTexture) is not { } texture) return;
        logoObject.Texture = texture;
        logoObject.Size = logoObject.NaturalSize;
    }
}

/// <summary>Shows another object's pair of textures.</summary>
public sealed class TextureByLanguageLoader : ByLanguage
{
    public required TextureByLanguage textureByLanguage;

    public override void UpdateLanguage() => textureByLanguage.UpdateLanguage(Get<TextureWidget>());
}

/// <summary>Puts another typeface behind the interface's two fonts. Ours need none: they fall back to the system's by themselves.</summary>
public sealed class FontByLanguage : ByLanguage
{
    public Font? EnglishFont, ChineseFont;

    Font? standartFont, headerFont;

    public void SetFonts(Font? standard, Font? header) => (standartFont, headerFont) = (standard, header);

    public override void UpdateLanguage()
    {
        if (Choose(EnglishFont, ChineseFont) is not { } font) return;
        standartFont?.Replace(font);
        headerFont?.Replace(font);
    }
}
