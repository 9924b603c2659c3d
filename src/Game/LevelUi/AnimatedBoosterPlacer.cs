using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Carries a booster from its button to a square.</summary>
public class AnimatedBoosterPlacer : Component
{
    [NotStored] public bool onTheMove;

    public virtual IEnumerator GoToAdventure(int index, BoosterButton button, bool right, Vector3 position, int columns)
    {
        onTheMove = button.animating[index] = false;
        yield break;
    }
}
