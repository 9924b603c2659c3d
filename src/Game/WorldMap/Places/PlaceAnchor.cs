namespace Mirelglow;

/// <summary>Puts its object where the place's text has something of this name, before other components ask where it is.</summary>
[HookOrder(-100)]
public sealed class PlaceAnchor : Component
{
    /// <summary>See <see cref="PlaceView.Anchor"/>.</summary>
    public string Anchor = "";

    protected override void OnCreated() => Owner.Position = new(PlaceView.InScene!.Anchor(Anchor), Owner.Position.Z);
}
