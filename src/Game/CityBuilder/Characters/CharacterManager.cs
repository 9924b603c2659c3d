namespace Mirelglow;

/// <summary>Joins the characters' records in the save to the slots of the map that is shown.</summary>
public sealed class CharacterManager
{
    readonly SlotRegistry registry = new(nameof(CharacterManager));
    readonly Dictionary<int, CharacterSlot> slots = [];

    public void RegisterSlot(CharacterSlot slot) =>
        registry.Add(slots, slot, ref slot.slotId, "undefined character slot", "already contains character slot");

    public void UnregisterSlot(CharacterSlot slot) => registry.Remove(slots, slot.slotId, "unknown character slot");
    public CharacterSlot? GetSlot(int slotId) => slots.GetValueOrDefault(slotId).Alive();

    /// <summary>None before a save is loaded.</summary>
    public Dictionary<int, CharacterProgress>? GetAllCharacterProgresses() => The.progress?.citybuilderProgress.characters;
    public CharacterProgress? GetCharacterProgress(int slotId) => GetAllCharacterProgresses()?.GetValueOrDefault(slotId);

    public void RegisterCharacterProgress(CharacterProgress character) =>
        registry.Add(GetAllCharacterProgresses(), character, ref character.slotId, "undefined slot id", "already contains a slot");

    public void UnregisterCharacterProgress(CharacterProgress character) =>
        registry.Remove(GetAllCharacterProgresses(), character.slotId, "unknown slot");

    /// <summary>A new one is hidden. None when there is no record and the map has no such slot.</summary>
    public CharacterProgress? GetOrCreateCharacterProgress(int slotId)
    {
        if (GetCharacterProgress(slotId) is { } known) return known;
        if (GetSlot(slotId) is not { } slot) return null;
        var character = new CharacterProgress(slotId, slot.characterKind);
        RegisterCharacterProgress(character);
        return character;
    }
}
