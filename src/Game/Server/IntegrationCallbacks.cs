namespace Mirelglow;

/// <summary>Where the screen in front hears of what happens online and to the wallet. Each scene puts in its own.</summary>
public static partial class IntegrationCallbacks
{
    sealed partial class Slots
    {
        public Action? OnRubiesChanged = () => GuiBase.UpdateResourceListeners(ResourceType.Ruby, "Default IntegrationCallbacks.OnRubiesChanged");
        public Action? OnLiveGained;
    }

    static Slots State => Host.Current.State<Slots>();

    public static Action? OnRubiesChanged { get => State.OnRubiesChanged; set => State.OnRubiesChanged = value; }
    /// <summary>Several may listen: add yours and take it away again.</summary>
    public static Action? OnLiveGained { get => State.OnLiveGained; set => State.OnLiveGained = value; }
}
