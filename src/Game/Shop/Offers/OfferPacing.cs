namespace Mirelglow;

/// <summary>A popup that sells for real money.</summary>
public interface IAsksForMoney;

/// <summary>
/// Keeps the game from nagging: it never greets with an offer, and a level lies between any two popups that ask for money.
/// </summary>
public static class OfferPacing
{
    sealed class Memory
    {
        public bool HasPlayedSinceAsked;
        /// <summary>The same, but for the popup that sells lives.</summary>
        public bool HasSeenOnlyLives;
    }

    static Memory State => Host.Current.State<Memory>();

    /// <summary>Whether a popup that asks for money may open by itself now.</summary>
    public static bool MayAsk => State.HasPlayedSinceAsked && !Storytelling.IsRunning;

    /// <summary>But for the map, each zone belongs to a popup, over which the offer is shown.</summary>
    public static bool Allows(SpecialSaleZone zone) => zone switch
    {
        SpecialSaleZone.WORLDMAP =>
            MayAsk && WorldMapLogic.instance != null && !IngamePopupGeneral.PopupsShown() && !QuietMoment.IsAfterVisit,
        // The way to the friends leads through the popup that sells lives, and the choice of friends lies between the two.
        SpecialSaleZone.LIFE => State.HasSeenOnlyLives && !Storytelling.IsRunning,
        _ => MayAsk,
    };

    public static void NoteAsked(IAsksForMoney popup)
    {
        State.HasPlayedSinceAsked = false;
        State.HasSeenOnlyLives &= popup is LifePopup;
    }

    public static void NoteLevelBegun() => State.HasPlayedSinceAsked = State.HasSeenOnlyLives = true;
}
