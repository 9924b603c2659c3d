namespace Mirelglow;

/// <summary>The sounds of one kind of piece.</summary>
[Data]
public sealed class CandySoundMap
{
    /// <summary><see cref="ItemKind.None"/> means every kind.</summary>
    public ItemKind itemKind;
    /// <summary><see cref="ColorKind.None"/> means every colour.</summary>
    public ColorKind colorKind;
    public SoundSettings? uiSoundSettingKill, uiSoundSettingChange, uiSoundSettingCollect;

    /// <summary>Who asks for no kind or no colour takes any.</summary>
    public bool Fits(ItemKind askedKind, ColorKind askedColor) =>
        (askedKind == ItemKind.None || itemKind == ItemKind.None || itemKind == askedKind)
        && (askedColor == ColorKind.None || colorKind == ColorKind.None || colorKind == askedColor);
}
