using System.Numerics;

namespace Mirelglow;

/// <summary>Shows pictures one after another on the object's renderer, in scaled time.</summary>
public sealed class TextureAnimation : Component
{
    const float Shortest = 0.05f;

    public List<Texture> textures = [];
    /// <summary>Seconds for each picture; under a twentieth nothing moves.</summary>
    public float delay = 1;
    [NotStored] public int currentFrame;

    double lastUpdate;
    bool frameSet;

    protected override void OnFrame()
    {
        if (delay < Shortest || textures.Count == 0) return;
        if (lastUpdate < Clock.Scaled - delay)
        {
            lastUpdate = Clock.Scaled;
            currentFrame = (currentFrame + 1) % textures.Count;
            frameSet = false;
        }
        if (frameSet || Get<Renderer>() is not { } renderer) return;
        renderer.Material.MainTexture = textures[currentFrame];
        frameSet = true;
    }
}

/// <summary>Lets the picture of the object's renderer drift.</summary>
public sealed class TextureOffsetAnimation : Component
{
    /// <summary>Parts of the picture in a second.</summary>
    public Vector2 offsetAnimation;
    /// <summary>The speed swells and ebbs.</summary>
    public bool RandomAnimation;
    [NotStored] public Vector2 offset;

    protected override void OnFrame()
    {
        var speed = offsetAnimation;
        float time = (float)(Clock.Real * 0.25);
        if (RandomAnimation) speed *= new Vector2(MathF.Sin(time), MathF.Cos(time));
        if (Get<Renderer>() is not { } renderer) return;
        offset += speed * (float)Clock.ScaledDelta;
        renderer.Material.TextureOffset = offset;
    }
}

/// <summary>Blends two rows of water pictures; each runs in its own circle.</summary>
public sealed class WaterAnimation : Component
{
    public Texture[] textureFrames1 = [], textureFrames2 = [];
    /// <summary>Pictures in a second.</summary>
    public int animationSpeed = 15;

    protected override void OnFrame()
    {
        if (Get<MeshRenderer>() is not { } renderer) return;
        int frame = (int)(Clock.Scaled * animationSpeed);
        if (textureFrames1.Length > 0) renderer.Material.Waves = textureFrames1[frame % textureFrames1.Length];
        if (textureFrames2.Length > 0) renderer.Material.UpperWaves = textureFrames2[frame % textureFrames2.Length];
    }
}
