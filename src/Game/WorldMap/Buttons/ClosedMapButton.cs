namespace Mirelglow;

/// <summary>Lies on what is still closed on a map, so that a tap there is answered too.</summary>
public sealed class ClosedMapButton : CustomMapButton
{
    public required SceneObject shaken;

    public override void OnMouseDownCustom() => Refusal.Show(shaken);
}
