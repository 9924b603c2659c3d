using System.Numerics;

namespace Mirelglow;

/// <summary>A press on a building or a character, which may yet turn out to drag the map.</summary>
/// <param name="origPos">In pixels.</param>
readonly struct SlotPress(Vector2 origPos)
{
    public static SlotPress Begin()
    {
        CampaignMapEngine.instance?.BeginPress();
        return new SlotPress(Pointer.Position);
    }

    /// <summary>
    /// Now that it ends: it has not strayed further than that, and neither a popup nor the story has the player's attention.
    /// </summary>
    public bool IsTap(Component slot, float pixels) =>
        Pointer.WentUp() && Vector2.Distance(origPos, Pointer.Position) <= pixels
        // A level's button that stands before the slot has taken the press too.
        && CampaignMapEngine.instance is null or { IsTap: true, pressedButton: null }
        && !Storytelling.IsRunning && GuiBase.IsUIInputAllowedForElement(slot.GetType().Name)
        && Highlighter.instance?.AllowClick(slot.Owner) != false;
}
