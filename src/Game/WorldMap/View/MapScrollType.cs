namespace Mirelglow;

/// <summary>Which way a map scrolls, and what its camera's size follows.</summary>
public enum MapScrollType
{
    /// <summary>Both ways; the camera keeps its size.</summary>
    None = 0,
    Horizontal = 1,
    Vertical = 2,

    /// <summary>Both ways, sized by the map's height; the wheel zooms.</summary>
    Both = 3,

    /// <summary>The same, sized by the map's width.</summary>
    BothVertical = 4,
    Fill = 5,
}

public enum MapVolume
{
    _2D = 0,

    /// <summary>Scrolls between two border objects.</summary>
    _3D = 1,

    /// <summary>Another component moves the camera.</summary>
    _3DMap = 2,

    /// <summary>Lies all round a camera that <see cref="Gyro"/> turns.</summary>
    _360Map = 3,
}
