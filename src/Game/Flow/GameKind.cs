namespace Mirelglow;

/// <summary>The kind of play. A fresh start is <see cref="Dev"/> until the menu or the map opens.</summary>
public enum GameKind
{
    Dev = 0,
    Campaign = 1,
    Editor = 2,
    RandomServerLevel = 3,
}
