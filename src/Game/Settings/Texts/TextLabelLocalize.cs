namespace Mirelglow;

/// <summary>Keeps the text of a key on its object's <see cref="TextLabel"/>.</summary>
public sealed class TextLabelLocalize : Component
{
    [TextKey] public string key = "";

    // The interface's broadcast does not reach into the scene.
    protected override void OnCreated() => LanguageUtils.onLanguageChange += OnLocalize;
    protected override void OnEnabled() => OnLocalize();
    protected override void OnDestroyed() => LanguageUtils.onLanguageChange -= OnLocalize;

    public void SetKey([TextKey] string newKey)
    {
        key = newKey;
        OnLocalize();
    }

    public void OnLocalize()
    {
        if (key != "") Get<TextLabel>()?.SetText(Localization.Get(key));
    }
}
