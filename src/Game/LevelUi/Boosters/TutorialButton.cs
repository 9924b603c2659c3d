namespace Mirelglow;

/// <summary>A finger that points at a button when the player is to press it.</summary>
public sealed class TutorialButton : Component
{
    public SceneObject? hintFinger;

    // The popup may ask for the finger before it is shown for the first time.
    bool isActivated;

    protected override void OnCreated()
    {
        if (!isActivated) Deactivate();
    }

    public void Activate() => Show(true);
    public void Deactivate() => Show(false);

    void Show(bool shown)
    {
        isActivated = shown;
        hintFinger?.Active = shown;
    }
}
