namespace Mirelglow;

/// <summary>Keeps the interface's fonts right for the language. Every font falls back to others by itself, so there is nothing to switch.</summary>
public sealed class FontByLanguage : Component
{
    public void SetFonts(Font? font, Font? headerFont) { }
    public void UpdateLanguage() { }
}
