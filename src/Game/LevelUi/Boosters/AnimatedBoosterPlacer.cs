using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Carries a booster from the side of the screen to its square. The board waits for it there.</summary>
public class AnimatedBoosterPlacer : Component
{
    const float OutsideScreen = 3, Near = 0.5f, RestSeconds = 0.5f;

    /// <summary>Squares per second.</summary>
    public float speed = 5;
    /// <summary>Made at the square, such as the light of an impact.</summary>
    public SceneObject? goToSpawnOnHide;
    [NotStored] public bool onTheMove;

    /// <param name="index">The square's place in the button's list of those that the board waits for.</param>
    /// <param name="right">Comes from the right.</param>
    public virtual IEnumerator GoToAdventure(int index, BoosterButton? button, bool right, Vector3 positon, int columns)
    {
        // The board need not lie in the middle of the window.
        float edge = Owner.Parent!.ToLocal(Camera.Main!.ViewportToWorld(new(right ? 1 : 0, 0, 0))).X, turn = right ? 90 : -90;
        Owner.LocalPosition = new(edge + (right ? OutsideScreen : -OutsideScreen), positon.Y, 0);
        Owner.LocalAngles += new Vector3(0, 0, turn);
        var way = right ? -Vector3.UnitX : Vector3.UnitX;
        while (Vector3.Distance(Owner.LocalPosition, positon) > Near)
        {
            float step = speed * (float)Clock.ScaledDelta;
            // One long step must not carry it past the square for good.
            if (step >= Vector3.Distance(Owner.LocalPosition, positon)) break;
            Owner.LocalPosition += way * step;
            yield return Wait.FixedStep;
        }
        Owner.LocalAngles -= new Vector3(0, 0, turn);
        if (goToSpawnOnHide != null) Spawn(goToSpawnOnHide, null, Owner.Position, Quaternion.Identity);
        Arrive(index, button);
        Owner.LocalPosition = new(1000, 1000, 0);
        yield return Wait.For(RestSeconds);
        Destroy(Owner);
    }

    protected void Arrive(int index, BoosterButton? button)
    {
        onTheMove = false;
        if (button != null && index < button.animating.Count) button.animating[index] = false;
    }
}

/// <summary>Stands on the square at once and plays an effect there.</summary>
public sealed class AnimatedBoosterPlacerOnGrid : AnimatedBoosterPlacer
{
    /// <summary>Its whole life, and the part of it until the booster acts.</summary>
    public float animationTimeInSeconds = 1, effectTimeInSeconds = 1;
    public Vector3 offset;

    public override IEnumerator GoToAdventure(int index, BoosterButton? button, bool right, Vector3 positon, int columns)
    {
        Owner.LocalPosition = positon + offset;
        yield return Wait.For(effectTimeInSeconds);
        Arrive(index, button);
        yield return Wait.For(animationTimeInSeconds - effectTimeInSeconds);
        Destroy(Owner);
    }
}
