namespace Mirelglow;

/// <summary>Keeps a switch of the place on while its object is active: whatever shows and hides objects can light a beacon.</summary>
public sealed class PlaceSwitch : Component
{
    /// <summary>See <see cref="PlaceView.Set"/>.</summary>
    public string Switch = "";

    protected override void OnEnabled() => Set(true);
    protected override void OnDisabled() => Set(false);

    // At the end of a scene the place may be gone first.
    void Set(bool isOn)
    {
        if (PlaceView.InScene is { } place) place.Set(Switch, isOn);
    }
}
