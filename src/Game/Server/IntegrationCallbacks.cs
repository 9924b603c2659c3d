namespace Mirelglow;

/// <summary>Where the screen in front hears of what happens online and to the wallet. Each scene puts in its own.</summary>
public static class IntegrationCallbacks
{
    sealed class Slots
    {
        public Action? OnRubiesChanged = () => GuiBase.UpdateResourceListeners(ResourceType.Ruby, "Default IntegrationCallbacks.OnRubiesChanged");
        public Action? OnLiveGained;
        public Action<SpellKind> UpdateBoosterButton = static _ => { };
        public Action ShowGiftsAndBonusesPopup = GlobalLogic.ShowGiftsAndBonusesPopup;
    }

    static Slots State => Host.Current.State<Slots>();

    public static Action? OnRubiesChanged { get => State.OnRubiesChanged; set => State.OnRubiesChanged = value; }
    /// <summary>Several may listen: add yours and take it away again.</summary>
    public static Action? OnLiveGained { get => State.OnLiveGained; set => State.OnLiveGained = value; }

    /// <summary>The count of a booster has changed.</summary>
    public static Action<SpellKind> UpdateBoosterButton { get => State.UpdateBoosterButton; set => State.UpdateBoosterButton = value; }

    /// <summary>Called after each scene start when no story waits on the map.</summary>
    public static Action ShowGiftsAndBonusesPopup { get => State.ShowGiftsAndBonusesPopup; set => State.ShowGiftsAndBonusesPopup = value; }
}
