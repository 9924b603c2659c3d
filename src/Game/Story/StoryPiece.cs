namespace Mirelglow;

/// <summary>What the story tells in one go is made of these: lines, and what is seen between them.</summary>
public abstract record StoryPiece
{
    /// <summary>Under which <see cref="Told"/> knows it. None for what the map shows afterwards in any case.</summary>
    public abstract string? Id { get; }
}

public sealed record StoryClip(EQuestType quest) : StoryPiece
{
    public override string Id => VideoPopup.IdOf(quest);
}

/// <summary>The place changes before the player's eyes, or back.</summary>
public sealed record StoryChange(EQuestType quest, bool isBack) : StoryPiece
{
    public override string? Id => null;
}
