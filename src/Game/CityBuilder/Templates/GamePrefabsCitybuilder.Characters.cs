namespace Mirelglow;

[Data]
public sealed class FaceImageEntry
{
    public Face face;
    public Sprite? image;
}

/// <summary>A character's pictures. A <see cref="Portrait"/> puts the body under them.</summary>
[Data]
public sealed class CharacterImageEntry
{
    public CharacterKind charId;

    /// <summary>For the faces that are not listed.</summary>
    public Sprite? image;
    public List<FaceImageEntry> face = [];

    /// <summary>On these maps it has that one picture for every face.</summary>
    public List<Campaign> forCampaigns = [];
}

/// <summary>A template of its own: a scene reads ahead all pictures that it names itself, and few of these are wanted.</summary>
public sealed class Cast : Component
{
    public List<CharacterImageEntry> characterImages = [];
}

public sealed partial class GamePrefabsCitybuilder
{
    public Cast? cast;

    List<CharacterImageEntry> characterImages => cast?.characterImages ?? [];

    /// <param name="faceId">None draws one of the first three.</param>
    public Sprite? GetImageForCharacter(CharacterKind charId, Face faceId)
    {
        if (GetImageForCaracterInCampaign(charId) is { } local) return local;
        if (faceId == Face.None) faceId = (Face)Rng.Effects.Range((int)Face.Normal, (int)Face.Neutral + 1);
        var entry = characterImages.Find(entry => entry.charId == charId);
        return entry?.face.Find(row => row.face == faceId && row.image != null)?.image ?? entry?.image;
    }

    public Sprite? GetImageForCaracterInCampaign(CharacterKind charId) => WorldMapLogic.instance is { } map
        ? characterImages.Find(entry => entry.charId == charId && entry.forCampaigns.Contains(map.currentCampaign))?.image
        : null;
}
