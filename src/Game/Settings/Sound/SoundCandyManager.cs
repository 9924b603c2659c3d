namespace Mirelglow;

/// <summary>Finds the sound of a piece by its kind and colour. One lives through all scenes.</summary>
public sealed class SoundCandyManager : Component
{
    /// <summary>The first that fits counts.</summary>
    public List<CandySoundMap> candySounds = [];

    public static SoundCandyManager? instance => Current<SoundCandyManager>.Value;

    /// <summary>False when such a piece has no sound of its own.</summary>
    public bool PlayOnKill(ItemKind itemKind, ColorKind colorKind) => Play(Find(itemKind, colorKind)?.uiSoundSettingKill);
    public bool PlayOnChange(ItemKind itemKind, ColorKind colorKind) => Play(Find(itemKind, colorKind)?.uiSoundSettingChange);
    public bool PlayOnCollect(ItemKind itemKind, ColorKind colorKind) => Play(Find(itemKind, colorKind)?.uiSoundSettingCollect);

    public bool PlayOnKill(CandyObject? candy) => candy != null && PlayOnKill(candy.GetKind(), candy.GetColor());
    public bool PlayOnChange(CandyObject? candy) => candy != null && PlayOnChange(candy.GetKind(), candy.GetColor());
    public bool PlayOnCollect(CandyObject? candy) => candy != null && PlayOnCollect(candy.GetKind(), candy.GetColor());

    CandySoundMap? Find(ItemKind itemKind, ColorKind colorKind) => candySounds.Find(map =>
        (itemKind == ItemKind.None || itemKind == map.itemKind)
        && (colorKind == ColorKind.None || map.colorKind == ColorKind.None || map.colorKind == colorKind));

    static bool Play(SoundSettings? sound)
    {
        if (sound == null) return false;
        sound.Play();
        return true;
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
