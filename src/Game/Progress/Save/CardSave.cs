namespace Mirelglow;

/// <summary>A card that the player owns, in the games of the family that have cards.</summary>
public sealed record CardSave(int cardId, int level);

public sealed class CardSaveList
{
    public List<CardSave> cardsList = [];
}
