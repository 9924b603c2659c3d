namespace Mirelglow;

/// <summary>Lets the sample menu believe that a loader has ended in black.</summary>
[HookOrder(-200)]
public sealed class SampleMenu : Component
{
    protected override void OnCreated() => LoaderLogic.WasBlackScreen = true;
}
