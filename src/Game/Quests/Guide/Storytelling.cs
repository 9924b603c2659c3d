namespace Mirelglow;

/// <summary>A popup in which the story goes on: a dialogue or a clip.</summary>
public interface IStoryPopup;

/// <summary>Whatever opens by itself asks here first, and waits for another time while the story has the stage.</summary>
public static class Storytelling
{
    /// <summary>A dialogue, a clip or a guided step.</summary>
    public static bool IsRunning
    {
        get
        {
            // One that slides out counts too: the next step begins behind it.
            foreach (var popup in IngamePopupGeneral.popups)
                if (popup is IStoryPopup && (popup.popupShown || popup.popupInHidingProcess)) return true;
            return TutorialOverlay.instance is { IsStepRunning: true };
        }
    }
}
