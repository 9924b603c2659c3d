namespace Mirelglow;

/// <summary>Rides on a candy and turns it into another after every move.</summary>
public sealed class Changeling : Component
{
    [NotStored] public CandyObject? candy;

    /// <summary>Called by the end of its "Changed" animation.</summary>
    public void OnChange() => throw new NotImplementedException();
}
