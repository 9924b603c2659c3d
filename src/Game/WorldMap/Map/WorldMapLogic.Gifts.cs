using System.Collections;

namespace Mirelglow;

// On a map that has just opened the story has the first word. If it takes it, bonuses and gifts wait for the next opening.
public partial class WorldMapLogic
{
    /// <summary>A little less than the sales wait.</summary>
    const float OpeningSeconds = 1.4f;

    bool hasOpened, areGiftsPutOff;

    /// <summary>True while it is too early; they are then asked for again.</summary>
    public bool PutsOffGifts()
    {
        areGiftsPutOff |= !hasOpened;
        return !hasOpened;
    }

    IEnumerator OpeningRoutine()
    {
        yield return Wait.ForReal(OpeningSeconds);
        hasOpened = true;
        // The login may have come meanwhile, and asks for nothing by itself.
        if (!areGiftsPutOff && Auth.loginData is not { bonuses.Count: > 0 }) yield break;
        // After a hidden window the time is up while the cover still lies over the map.
        while (PreloadScreen.IsShown() || IngamePopupGeneral.GetAllPopupCount() > 0 && !Storytelling.IsRunning) yield return null;
        Integration.ShowGiftsAndBonusesPopup();
    }
}
