namespace Mirelglow;

/// <summary>One line of a dialogue.</summary>
/// <param name="quoteId">The key of its text.</param>
public sealed record CharacterQuoteRecord(CharacterKind charId, [TextKey] string quoteId, Face faceId) : StoryPiece
{
    public override string Id => quoteId;
}
