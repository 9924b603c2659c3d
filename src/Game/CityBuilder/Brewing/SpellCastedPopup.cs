using System.Numerics;

namespace Mirelglow;

/// <summary>The picture of one spell at work.</summary>
[Data]
public sealed class SpellCastedPopupTab
{
    public string magicKind = "";
    public SceneObject? prefab;
    public AudioClip? sound;
}

/// <summary>Shows the effect of a spell, after a flash.</summary>
public sealed class SpellCastedPopup : Component
{
    const int FlashMilliseconds = 500, FadeMilliseconds = 1000;

    public List<SpellCastedPopupTab> magicPrefabs = [];
    public Button? closeButton;
    /// <summary>For a spell without a picture of its own.</summary>
    public SceneObject? defaultPrefab;
    public AudioClip? flashSound;

    public static void Show(string spell) =>
        CustomContentPopup.ShowPage<SpellCastedPopup>(CustomPopupTab.Tab1, instant: true)?.Sync(spell);

    /// <param name="spell">By name.</param>
    public void Sync(string spell)
    {
        DisablePrefabs();
        SoundUtils.PlaySound(flashSound);
        // A second click on Cast must not take the picture away before it was there.
        closeButton?.OnClick.Clear();
        UIUtils.SetTimeout(() => this.Alive()?.Reveal(spell), FlashMilliseconds, "SpellCast");
    }

    public SceneObject? GetPrefab(string spell) => Find(spell)?.prefab ?? defaultPrefab;

    public void DisablePrefabs()
    {
        foreach (var entry in magicPrefabs) entry.prefab?.Active = false;
    }

    SpellCastedPopupTab? Find(string spell) => magicPrefabs.Find(entry => entry.magicKind == spell);

    void Reveal(string spell)
    {
        if (GetPrefab(spell) is not { } picture) return;
        picture.Active = true;
        SoundUtils.PlaySound(Find(spell)?.sound);
        closeButton?.OnClick.SetOnce(() => FadeAway(picture));
    }

    static void FadeAway(SceneObject picture)
    {
        foreach (var effect in picture.AllInChildren<ParticleEffect>()) effect.Stop();
        TweenScale.Begin(picture, FadeMilliseconds / 1000f, Vector3.Zero).Method = EaseMethod.EaseInOut;
        foreach (var popup in IngamePopupGeneral.popups.FindAll(open => open.IsActiveForMove()))
            UIUtils.SetTimeout(() =>
            {
                if (popup.IsActiveForMove()) popup.Close();
            }, FadeMilliseconds, "SpellCast");
    }
}
