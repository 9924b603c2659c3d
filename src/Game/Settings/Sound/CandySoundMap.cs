namespace Mirelglow;

/// <summary>The sounds of one kind of piece.</summary>
[Data]
public sealed class CandySoundMap
{
    public ItemKind itemKind;
    /// <summary><see cref="ColorKind.None"/> means every colour.</summary>
    public ColorKind colorKind;
    public SoundSettings? uiSoundSettingKill, uiSoundSettingChange, uiSoundSettingCollect;
}
