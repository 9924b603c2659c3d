namespace Mirelglow;

/// <summary>A card that the player owns. No screen of this game has cards; the shape is kept for old saves.</summary>
public sealed class CardSave
{
    public int cardId, level;
}

public sealed class CardSaveList
{
    public List<CardSave> cardsList = [];
}
