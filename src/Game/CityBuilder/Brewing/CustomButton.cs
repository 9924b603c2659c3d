namespace Mirelglow;

/// <summary>Shows what a spell does.</summary>
public sealed class CustomButton : Component
{
    /// <summary>The spell.</summary>
    public string name = "Spell1";

    protected override void OnSceneStart() => Get<Button>()?.OnClick.Set(() => SpellCastedPopup.Show(name));
}
