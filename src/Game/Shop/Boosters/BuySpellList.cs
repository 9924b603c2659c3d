namespace Mirelglow;

/// <summary>The boosters that the shop sells.</summary>
public sealed class BuySpellList : Component
{
    /// <summary>Else only while a level is played.</summary>
    public bool alwaysShowBoosters;
}
