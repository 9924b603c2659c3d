/*
 * Makes itself the current instance when attached, and opens the cauldron popup without a callback
 * for its closing.
 */
namespace Mirelglow;

/// <summary>The map's way to the cauldron.</summary>
public sealed class PotionsButton : StoryButton
{
    public static PotionsButton? instance => Current<PotionsButton>.Value;

    protected override void OnAttached() => Current<PotionsButton>.Value = this;

    protected override void Open() => PotionPopup.ShowPopup(null);
}
