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
}
