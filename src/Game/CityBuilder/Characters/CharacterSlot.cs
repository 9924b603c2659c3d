namespace Mirelglow;

/// <summary>A place of the village where a character can stand. Not built yet: it neither registers nor takes a tap.</summary>
public sealed class CharacterSlot : Component
{
    public int slotId;
    public CharacterKind characterKind;

    public void Show() => Owner.Active = true;
    public void Hide() => Owner.Active = false;
}
