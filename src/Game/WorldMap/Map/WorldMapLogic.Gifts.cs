using System.Collections;

namespace Mirelglow;

// On a map that has just opened the story has the first word. If it takes it, bonuses and gifts wait for the next opening.
public partial class WorldMapLogic
{
    /// <summary>A little less than the sales wait.</summary>
    const float OpeningSeconds = 1.4f;

    /// <summary>Until then it is too early for bonuses and gifts.</summary>
    public bool HasOpened { get; private set; }

    IEnumerator OpeningRoutine()
    {
        yield return Wait.ForReal(OpeningSeconds);
        HasOpened = true;
        // After a hidden window the time is up while the cover still lies over the map.
        while (PreloadScreen.IsShown() || IngamePopupGeneral.GetAllPopupCount() > 0 && !Storytelling.IsRunning) yield return null;
        Integration.ShowGiftsAndBonusesPopup();
    }
}
