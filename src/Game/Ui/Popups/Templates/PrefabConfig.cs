namespace Mirelglow;

/// <summary>What a scene brings for popups: templates, faces, characters and music.</summary>
public sealed class PrefabConfig : Component
{
    public List<IngamePopupGeneral> Popups = [];
    /// <summary>Found by the picture's name.</summary>
    public List<Sprite> DialogFaces = [];
    public List<MusicConfig> MusicTracks = [];
    public List<MonsterTextureAlternative> VersusImages = [], SmallVersusImages = [];
}
