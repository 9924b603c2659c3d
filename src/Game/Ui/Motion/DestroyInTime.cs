using System.Collections;

namespace Mirelglow;

/// <summary>Ends its object after so many scaled seconds.</summary>
public sealed class DestroyInTime : Component
{
    public float delay;

    protected override void OnSceneStart() => Destroy(Owner, delay);
}
