namespace Mirelglow;

/// <summary>Characters speak, and then the story may go on.</summary>
public sealed class GameEventHandlerPopupDialogue(CharacterQuoteRecord[] records) : GameEventHandler
{
    GameEventHandler? onFinish;

    /// <summary>The step after the last replica. It hears of the same event.</summary>
    public GameEventHandlerPopupDialogue OnFinish(GameEventHandler? handler)
    {
        onFinish = handler;
        return this;
    }

    public override void Handle(GameEvent? e) => DialoguePopup.Say(onFinish is { } next ? () => next.Handle(e) : null, records);
}
