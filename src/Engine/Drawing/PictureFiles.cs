namespace Glow;

/// <summary>
/// Finds atlases ("atlases/objects"), their sprites ("objects/blue"), single pictures ("pictures/photo.png") and fonts
/// ("fonts/Roboto-Black") in the folder of the built content.
/// </summary>
public sealed class PictureFiles(string contentFolder) : IAssetSource
{
    public object? Load(string path, Type kind)
    {
        if (kind == typeof(Atlas)) return File.Exists(Full(path + ".atlas")) ? Atlas.Read(Full(path + ".atlas")) : null;
        if (kind == typeof(Font)) return File.Exists(Full(path + ".ttf")) ? Font.FromFile(Full(path + ".ttf")) : null;
        if (kind == typeof(Texture)) return File.Exists(Full(path)) ? Texture.FromBytes(File.ReadAllBytes(Full(path))) : null;
        int cut = path.LastIndexOf('/');
        return kind == typeof(Sprite) && cut > 0 ? Assets.Load<Atlas>("atlases/" + path[..cut])?.Get(path[(cut + 1)..]) : null;
    }

    string Full(string path) => Path.Combine(contentFolder, path);
}
