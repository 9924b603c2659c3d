namespace Mirelglow;

/// <summary>Tells which way in belongs to which way out: both ends of a teleport wear the same.</summary>
public sealed class TeleportSign : Component
{
    public required SpriteRenderer Picture;
    /// <summary>More pairs than there are signs share them again.</summary>
    public required List<Sprite> Signs;

    public void Show(int number) => Picture.Sprite = Signs[number % Signs.Count];
}
