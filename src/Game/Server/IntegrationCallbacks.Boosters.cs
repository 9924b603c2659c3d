namespace Mirelglow;

public static partial class IntegrationCallbacks
{
    sealed partial class Slots
    {
        public Action<SpellKind> UpdateBoosterButton = static _ => { };
        public Action ShowGiftsAndBonusesPopup = GlobalLogic.ShowGiftsAndBonusesPopup;
    }

    /// <summary>The count of a booster has changed.</summary>
    public static Action<SpellKind> UpdateBoosterButton { get => State.UpdateBoosterButton; set => State.UpdateBoosterButton = value; }

    /// <summary>Called after each scene start when no story waits on the map.</summary>
    public static Action ShowGiftsAndBonusesPopup { get => State.ShowGiftsAndBonusesPopup; set => State.ShowGiftsAndBonusesPopup = value; }
}
