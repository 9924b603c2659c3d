/*
 * Answers static calls for campaign pictures, atlases, faces, sounds, star particles and blur from
 * the scene's current settings, read through instance on each call. Picture and atlas lookups
 * without settings return null or an empty string. AddPostEffect and RemovePostEffect belong
 * together: the component that the first returns is what a caller hands back to either of them
 * later. GetIntegrityCheckError works on one settings object instead and reports the sprites its
 * default atlas lacks.
 */
using System.Text;

namespace Mirelglow;

// Sounds, pictures and effects that many screens ask for.
public sealed partial class GuiSettings
{
    const int StarParticleCount = 30;

    // A sprite that the game takes for granted, and what for.
    static readonly (string Name, string Use)[] neededSprites =
    [
        ("None", "Empty artifact image"), ("RubyRing", "Default artifact image"), ("icon-treasure", "Treasure chest for Special Offer"),
        ("radio", "Missing Default Radio UI"), ("radio-bg", "Missing Default Radio UI"),
        ("check", "Missing Default Check Box UI"), ("check-bg", "Missing Default Check Box UI"),
    ];

    /// <summary>The campaign's own picture, when it has one.</summary>
    public static string GetCampaignSprite(string spriteName, Campaign campaign)
    {
        // Both missing cases are logged and fall through to the empty string. Otherwise "door" for
        // a campaign named Winter gives "doorWinter" if the atlas has it, else "door", which is
        // returned without being looked up.
        if (instance is not { } settings) Log.Error("GuiSettings.GetInstance() is null");
        else if (settings.objectsAtlas == null) Log.Error("GuiSettings.GetInstance().objectsAtlas is null");
        else return settings.objectsAtlas.Has(spriteName + EnumText.Name(campaign)) ? spriteName + EnumText.Name(campaign) : spriteName;
        return "";
    }

    /// <summary>The same for pictures inside texts.</summary>
    public static string GetCampaignSpriteFont(string symbolName, Campaign campaign)
    {
        // The font is asked for the name in square brackets, but the result comes back without
        // them, so a caller that puts it into a text adds them itself.
        if (instance is not { } settings) Log.Error("GuiSettings.GetInstance() is null");
        else if (settings.objectsFont == null) Log.Error("GuiSettings.GetInstance().objectsFont is null");
        else return settings.objectsFont.Symbol($"[{symbolName}{EnumText.Name(campaign)}]") != null
            ? symbolName + EnumText.Name(campaign)
            : symbolName;
        return "";
    }

    public static Atlas? GetDefaultAtlas(string spriteName)
    {
        if (instance is not { } settings) return null;
        // An empty name asks for the first atlas itself. Without a first atlas the answer is null,
        // and the other two are not searched.
        if (spriteName == "" || settings.atlasForChildren == null) return settings.atlasForChildren;
        // The first atlas that holds the sprite wins, so a name present in two of them resolves to
        // the earlier. Unset atlases are skipped.
        return new[] { settings.atlasForChildren, settings.atlasForChildren2, settings.atlasForChildren3 }
            .FirstOrDefault(atlas => atlas?.Has(spriteName) == true);
    }

    public static Sprite? GetAdministratorTexture() =>
        instance == null ? null : instance.AdminFaceTexture ?? PrefabLibrary.GetFace("icon256") ?? GetUnknownFaceTexture();

    public static Sprite? GetUnknownFaceTexture() =>
        instance == null ? null : instance.UnknownFaceTexture ?? PrefabLibrary.GetFace("UnknownFace");

    /// <summary>
    /// The two names differ only in word order: popupOpenSound is the varied SoundSettings and
    /// wins, openPopupSound is the plain clip used when that is null.
    /// </summary>
    public static void PlayOpenPopupSound() => Play(instance?.popupOpenSound, instance?.openPopupSound);
    public static void PlayClosePopupSound() => Play(instance?.popupCloseSound, instance?.closePopupSound);
    public static void PlayUiButtonPressSound() => Play(null, instance?.uiButtonPressSound);

    static void Play(SoundSettings? varied, AudioClip? plain)
    {
        // Off the main thread the sound is dropped, not queued for later.
        if (!Engine.IsMainThread) return;
        if (varied != null) varied.Play();
        else SoundUtils.PlaySound(plain);
    }

    /// <param name="star">1 for the first; below that any but the last, which is kept for the last star.</param>
    public static void PlayStarReceivedSound(int star)
    {
        if (instance is not { } settings || !Engine.IsMainThread) return;
        var sounds = settings.starReceivedSounds;
        // Star 3 takes index 2. With one sound or none, a star below 1 takes index 0, which avoids
        // asking for a random number from an empty range.
        int index = star >= 1 ? star - 1 : sounds.Count > 1 ? Rng.Effects.Range(0, sounds.Count - 1) : 0;
        // With three sounds, star 5 gives index 4, which lies past the end, so the single
        // starReceivedSound plays. An empty list or an empty entry ends there too.
        SoundUtils.PlaySound((index < sounds.Count ? sounds[index] : null) ?? settings.starReceivedSound);
    }

    /// <summary>A star has landed on the icon.</summary>
    public static void SpawnStarParticles(SceneObject icon, bool emit, int star)
    {
        // Comes before the template check, so the star is heard even where no particles are set.
        PlayStarReceivedSound(star);
        if (instance?.starParticles.Alive() is not { } template) return;
        var particles = AddChild(icon, template);
        if (emit) particles.Emit(StarParticleCount);
    }

    /// <summary>Blurs the scene in place of the previous effect.</summary>
    public static Component? AddPostEffect(Component? previous)
    {
        // The previous blur ends even if no new one can be made, so the caller must replace its
        // reference with the result, null included.
        RemovePostEffect(previous);
        if (instance is not { postEffectShader: not "", blurMaterial: { } material } || Camera.Main is not { } camera) return null;
        var blur = camera.Owner.Add<PostprocessBlur>();
        blur.postprocessMaterial = material;
        return blur;
    }

    public static void RemovePostEffect(Component? effect)
    {
        if (effect.Alive() is PostprocessBlur blur) blur.End();
    }

    /// <summary>What the default atlas lacks, or none.</summary>
    public string? GetIntegrityCheckError()
    {
        // Stops here because every later check needs this atlas.
        if (atlasForChildren == null) return "Default atlas not picked";
        // Gathers one line per missing sprite, so a single run shows them all. The second and
        // third atlas do not count here.
        var report = new StringBuilder();
        foreach (var (name, use) in neededSprites)
            if (!atlasForChildren.Has(name)) report.Append($"Missing sprite: {name} - {use}\r\n");
        foreach (string name in IconsHelper.icons.Values)
            if (!atlasForChildren.Has(name)) report.Append($"Missing ICON sprite!: {name}\r\n");
        return report.Length > 0 ? report.ToString() : null;
    }
}
