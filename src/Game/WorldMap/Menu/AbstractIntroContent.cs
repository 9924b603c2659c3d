namespace Mirelglow;

/// <summary>What the introduction asks the player.</summary>
public abstract class AbstractIntroContent : Component
{
    /// <param name="callback">When the player has answered.</param>
    public abstract void Init(Action? callback);

    /// <summary>For a popup that is closed without an answer.</summary>
    public abstract Action GetOnCloseAction();
}
