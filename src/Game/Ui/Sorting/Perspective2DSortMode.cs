namespace Mirelglow;

/// <summary>Lets its camera sort as flat scenes need it.</summary>
public sealed class Perspective2DSortMode : Component
{
    protected override void OnCreated()
    {
        if (Get<Camera>() is { } camera) camera.Sort = CameraSort.AlongView;
    }
}
