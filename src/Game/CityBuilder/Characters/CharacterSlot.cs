namespace Mirelglow;

/// <summary>A place of the village where a character can stand.</summary>
public sealed class CharacterSlot : Component
{
    public int slotId;
    public CharacterKind characterKind;
}
