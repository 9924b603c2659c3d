namespace Mirelglow;

/// <summary>Takes a picture of the screen and offers to share it. This game's setup does not allow that.</summary>
public sealed class Screenshot : Component
{
    public void StartScreenshot() { }
}
