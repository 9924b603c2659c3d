/*
 * Shows or hides a character by moving its slot's progress to another state, or lets one speak in
 * a popup. Show and hide do nothing if the manager returns no progress.
 */
namespace Mirelglow;

/// <param name="charId">The character's slot.</param>
public sealed class GameEventHandlerCharacterShow(int charId) : GameEventHandler
{
    public override void Handle(GameEvent? e) =>
        The.characterManager.GetOrCreateCharacterProgress(charId)?.GotoState(CharacterStateKind.Active);
}

/// <param name="charId">The character's slot.</param>
public sealed class GameEventHandlerCharacterHide(int charId) : GameEventHandler
{
    public override void Handle(GameEvent? e) =>
        The.characterManager.GetOrCreateCharacterProgress(charId)?.GotoState(CharacterStateKind.Hidden);
}

/// <param name="handler">Runs when the player has read it.</param>
public sealed class GameEventHandlerPopupCharacterQuote(CharacterKind charId, [TextKey] string key, GameEventHandler? handler = null)
    : GameEventHandler
{
    /// <summary>
    /// The lambda keeps e, so the next step gets the event that opened the popup, however late it
    /// is closed.
    /// </summary>
    public override void Handle(GameEvent? e) => CharacterQuotePopup.Say(charId, key, () => handler?.Handle(e));
    public override string ToString() => $"Handler[PopupCharacterQuote,{EnumText.Name(charId)},{key}]";
}
