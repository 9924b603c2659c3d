/*
 * Keeps, as a saved record, which character belongs to a slot and whether it is shown. GotoState
 * changes the state and passes it on to the slot, which it looks up by slotId in
 * The.characterManager. A tap travels the other way: the slot calls OnClick, which hands it to the
 * processor of the character's config, if there is one.
 */
namespace Mirelglow;

public enum CharacterStateKind { None = -1, Hidden = 0, Active = 1 }

/// <summary>Whether a character stands on its slot of the village.</summary>
public sealed class CharacterProgress : IRecord
{
    [Json] public CharacterKind characterKind;
    [Json] public int slotId = -1;
    [Json] public CharacterStateKind state = CharacterStateKind.None;

    public CharacterProgress() { }

    public CharacterProgress(int slotId, CharacterKind characterKind)
    {
        this.slotId = slotId;
        this.characterKind = characterKind;
        state = CharacterStateKind.Hidden;
    }

    public CharacterConfig? GetConfig() => The.characterSetup.GetCharacterConfig(characterKind);
    public CharacterSlot? GetSlot() => The.characterManager.GetSlot(slotId);

    /// <summary>The story's rule that calls it saves afterwards.</summary>
    public void GotoState(CharacterStateKind newState)
    {
        Logger.d(LogPrefixKind.CityBuilder, $"{this} gotoState {newState}");
        state = newState;
        // Where GetSlot finds none, only the state changes, and the slot takes it up in its
        // OnSceneStart.
        if (state == CharacterStateKind.Active) GetSlot()?.Show();
        else if (state == CharacterStateKind.Hidden) GetSlot()?.Hide();
    }

    public void OnClick(CharacterSlot slot)
    {
        if (state != CharacterStateKind.Hidden && GetConfig() is { } config) config.characterProcessor?.OnClick(config, this, slot);
    }

    public override string ToString() => $"Character[#{slotId}. {characterKind}]";
}
