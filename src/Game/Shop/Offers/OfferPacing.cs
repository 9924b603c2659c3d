namespace Mirelglow;

/// <summary>A popup that sells for real money.</summary>
public interface IAsksForMoney;

/// <summary>Keeps the game from nagging: it never greets with an offer, and a level lies between any two popups that ask for money.</summary>
public static class OfferPacing
{
    sealed class Memory
    {
        public bool HasPlayedSinceAsked;
    }

    static Memory State => Host.Current.State<Memory>();

    /// <summary>Whether a popup that asks for money may open by itself now.</summary>
    public static bool MayAsk => State.HasPlayedSinceAsked && !Storytelling.IsRunning;

    /// <summary>The other zones belong to a popup, over which the offer is shown.</summary>
    public static bool Allows(SpecialSaleZone zone) =>
        MayAsk && (zone != SpecialSaleZone.WORLDMAP || WorldMapLogic.instance != null && !IngamePopupGeneral.PopupsShown());

    public static void NoteAsked() => State.HasPlayedSinceAsked = false;
    public static void NoteLevelBegun() => State.HasPlayedSinceAsked = true;
}
