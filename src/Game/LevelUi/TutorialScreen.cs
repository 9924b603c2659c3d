namespace Mirelglow;

/// <summary>Explains a step of the tutorial in words and pictures.</summary>
public class TutorialScreen : Component
{
    public static void CloseTutorialPopup() { }
}
