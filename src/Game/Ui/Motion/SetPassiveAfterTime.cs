using System.Collections;

namespace Mirelglow;

/// <summary>Switches its object off so many scaled seconds after each activation.</summary>
public sealed class SetPassiveAfterTime : Component
{
    public float delay = 1;
    [NotStored] public bool timerInMotion;

    protected override void OnEnabled()
    {
        timerInMotion = true;
        StartRoutine(WaitRoutine());
    }

    IEnumerator WaitRoutine()
    {
        yield return Wait.For(delay);
        timerInMotion = false;
        Owner.Active = false;
    }
}
