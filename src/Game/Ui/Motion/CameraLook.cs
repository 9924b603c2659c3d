/*
 * Turns its object towards the main camera each frame and swings its scale between about 1 and
 * 1.3.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Faces the camera and breathes.</summary>
public sealed class CameraLook : Component
{
    const float Largest = 1.3f, GrowSpeed = 5, ShrinkSpeed = -2, SwingSpeed = 2;

    [NotStored] public Camera? mainCamera;
    float size = 1, speed = GrowSpeed;

    protected override void OnSceneStart() => mainCamera = Camera.Main;

    protected override void OnFrame()
    {
        if (mainCamera.Alive() is { } camera) Owner.Rotation = Turn.LookRotation(camera.Owner.Position - Owner.Position);
        size += speed * (float)Clock.ScaledDelta;
        // The first growth runs at 5 a second; after that it shrinks at 2 and grows at 2.
        if (size > Largest) speed = ShrinkSpeed;
        else if (size < 1) speed = SwingSpeed;
        Owner.LocalScale = new Vector3(size);
    }
}
