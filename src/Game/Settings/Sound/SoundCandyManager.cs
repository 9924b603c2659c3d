namespace Mirelglow;

/// <summary>Finds the sound of a piece by its kind and colour. One lives through all scenes.</summary>
public sealed class SoundCandyManager : Component
{
    /// <summary>The first that fits and has the sound asked for counts.</summary>
    public List<CandySoundMap> candySounds = [];

    public static SoundCandyManager? instance => Current<SoundCandyManager>.Value;

    /// <summary>False when such a piece has no sound of its own.</summary>
    public bool PlayOnKill(ItemKind itemKind, ColorKind colorKind) => Play(itemKind, colorKind, static map => map.uiSoundSettingKill);
    public bool PlayOnChange(ItemKind itemKind, ColorKind colorKind) => Play(itemKind, colorKind, static map => map.uiSoundSettingChange);
    public bool PlayOnCollect(ItemKind itemKind, ColorKind colorKind) => Play(itemKind, colorKind, static map => map.uiSoundSettingCollect);

    public bool PlayOnKill(CandyObject? candy) => candy != null && PlayOnKill(candy.GetKind(), candy.GetColor());
    public bool PlayOnChange(CandyObject? candy) => candy != null && PlayOnChange(candy.GetKind(), candy.GetColor());
    public bool PlayOnCollect(CandyObject? candy) => candy != null && PlayOnCollect(candy.GetKind(), candy.GetColor());

    bool Play(ItemKind itemKind, ColorKind colorKind, Func<CandySoundMap, SoundSettings?> soundOf)
    {
        foreach (var map in candySounds)
        {
            if (!map.Fits(itemKind, colorKind) || soundOf(map) is not { } sound) continue;
            sound.Play();
            return true;
        }
        return false;
    }

    protected override void OnCreated()
    {
        if (Current<SoundCandyManager>.Value != null)
        {
            Destroy(Owner);
            return;
        }
        Current<SoundCandyManager>.Value = this;
        KeepAcrossScenes(Owner);
    }
}
