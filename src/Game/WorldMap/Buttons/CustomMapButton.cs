namespace Mirelglow;

/// <summary>A thing on the map that answers a tap and is no level. A drag that begins on it moves the map.</summary>
public abstract class CustomMapButton : Component
{
    public abstract void OnMouseDownCustom();

    protected override void OnPointerPress()
    {
        if (CampaignMapEngine.instance is not { } map) return;
        map.BeginPress();
        map.OnMouse3DColliders(Owner);
    }
}
