namespace Glow;

/// <summary>Puts the text of a key on the label, or the sprite of that name on the sprite, of its object.</summary>
public class Localize : Component
{
    [TextKey] public string Key = "";

    /// <summary>Also the broadcast after a change of language.</summary>
    public void OnLocalize() => Apply();

    public void Apply()
    {
        if (Key == "") return;
        string value = Ui.TextOf(Key);
        if (Owner.Get<LabelWidget>().Alive() is { } label) label.Text = value;
        else if (Owner.Get<SpriteWidget>().Alive() is { } sprite) sprite.SpriteName = value;
    }

    protected internal override void OnEnabled() => Apply();
}
