namespace Mirelglow;

/// <summary>What a tap on a character does.</summary>
public class CharacterProcessor
{
    /// <summary>True when the tap was used.</summary>
    public virtual bool OnClick(CharacterConfig characterConfig, CharacterProgress characterProgress, CharacterSlot characterSlot) => false;
}
