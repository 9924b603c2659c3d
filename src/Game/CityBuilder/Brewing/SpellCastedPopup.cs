namespace Mirelglow;

/// <summary>Shows the effect of a spell.</summary>
public sealed class SpellCastedPopup : Component
{
    /// <param name="spell">By name.</param>
    public void Sync(string spell) { }
}
