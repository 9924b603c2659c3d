/*
 * Sets the beam's sprite by index and passes the same index to the animator; one outside the list
 * leaves the sprite but still reaches the animator.
 */
namespace Mirelglow;

/// <summary>The colour of a beam.</summary>
public sealed class BeamColorSwitching : Component
{
    public List<Sprite> sprites = [];

    public void SwitchSprite(int index)
    {
        if (Get<SpriteRenderer>() is { } renderer && index >= 0 && index < sprites.Count) renderer.Sprite = sprites[index];
        Owner.Child("anim")?.Get<Animator>()?.SetWhole("color", index);
    }
}
