using System.Numerics;

namespace Mirelglow;

/// <summary>Lays buttons out as a fan: angle 0 is straight up, and more goes clockwise.</summary>
public sealed class RadialTransformPosition : Component
{
    const float MoveSeconds = 0.2f;

    public List<SceneObject> transformList = [];
    public int buttonSizeX = 205, buttonSizeY = 205;
    /// <summary>Degrees from the first to the last, or between neighbours.</summary>
    public int radialSize = 90;
    public bool radialSizeIsForSingleElement;
    /// <summary>The first one's angle.</summary>
    public int radialStart;
    public bool smoothMovement;

    public List<SceneObject> GetListOfButtons() => transformList.FindAll(static button => button is { IsDestroyed: false, Active: true });

    /// <summary>How many such fans make a half circle.</summary>
    public float GetRadialSize()
    {
        if (!radialSizeIsForSingleElement) return 180f / radialSize;
        int count = GetListOfButtons().Count;
        return count < 2 ? 1 : 180f / (radialSize * (count - 1));
    }

    public void RealignButtons(bool forced)
    {
        var buttons = GetListOfButtons();
        for (int i = 0; i < buttons.Count; i++) SetRadialPosition(buttons[i], buttons.Count < 2 ? 0 : i / (buttons.Count - 1f), forced);
    }

    /// <param name="perc">0 for the beginning of the fan, 1 for its end.</param>
    public void SetRadialPosition(SceneObject transform, float perc, bool forced)
    {
        var (sin, cos) = MathF.SinCos(MathF.PI / GetRadialSize() * perc + radialStart * MathF.PI / 180);
        var place = new Vector3(sin * buttonSizeX, cos * buttonSizeY, 0);
        if (smoothMovement && !forced) TweenPosition.Begin(transform, MoveSeconds, place);
        else transform.LocalPosition = place;
    }
}
