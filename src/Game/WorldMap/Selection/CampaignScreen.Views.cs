/*
 * Moves the screen between large world cards and small ones with their rooms below. TapWorld and
 * GoBack go through ShowWorlds, which starts the tweens and sets activeScreen, at once for the
 * worlds and after a delay for the rooms; SwitchScreen then shows the view named there. With
 * singleSizePanels the cards keep their size and the rooms are the only view.
 */
using System.Numerics;

namespace Mirelglow;

// From the worlds to their rooms and back.
public sealed partial class CampaignScreen
{
    const float MoveSeconds = 0.3f, FadeSeconds = 0.2f, SecondsBetweenCards = 0.1f;
    static readonly Vector3 smallWorld = new(0.4f, 0.4f, 1), poppingCard = new(1.1f, 1.1f, 1);

    void TapWorld()
    {
        // The field grid remembers whether the worlds are small now, so each tap turns the state
        // around.
        if (!singleSizePanels) ShowWorlds(areSmall: !grid);
    }

    void ShowWorlds(bool areSmall)
    {
        grid = areSmall;
        float alpha = areSmall ? 0 : 1;
        foreach (var world in groups.Select(group => group.world))
        {
            if (world.scalePanel is not { } panel) continue;
            TweenPosition.Begin(panel, MoveSeconds, new Vector3(0, areSmall ? world.defaultPosition.Y : 0, 0));
            if (singleSizePanels) continue;
            TweenScale.Begin(panel, MoveSeconds, areSmall ? smallWorld : Vector3.One);
            Fade(world.starPanel, MoveSeconds, alpha);
            Fade(world.campaignName?.Owner, MoveSeconds, alpha);
        }
        if (!singleSizePanels) Fade(headerLabel?.Owner, FadeSeconds, alpha);
        // A second tap within 0.3 seconds would otherwise leave the call pending, and the rooms
        // would open over the large worlds.
        CancelCalls(OpenRooms);
        if (areSmall)
        {
            HideRooms();
            // The rooms wait until the world cards have finished moving.
            CallLater(OpenRooms, MoveSeconds);
        }
        else
        {
            activeScreen = WorldView;
            SwitchScreen();
        }
    }

    void OpenRooms()
    {
        activeScreen = RoomView;
        SwitchScreen();
    }

    void GoBack() => ShowWorlds(areSmall: singleSizePanels);

    /// <summary>Shows the view that <see cref="activeScreen"/> names.</summary>
    public void SwitchScreen()
    {
        if (singleSizePanels) activeScreen = RoomView;
        HideRooms();
        if (headerLabel != null) UIUtils.Localize(headerLabel, activeScreen == RoomView ? "RoomMenu" : "WorldMenu");
        if (activeScreen != RoomView) return;
        // ShowWorlds has faded the header out, so it returns here with its new text.
        Fade(headerLabel?.Owner, FadeSeconds / 2, 1);
        foreach (var group in groups)
        {
            Fade(group.world.starPanel, MoveSeconds, 0);
            group.campaigns.Active = true;
            // The cards follow one another: the third, with index 2, starts after 0.2 seconds.
            foreach (var (i, card) in group.Cards.Index()) PopIn(card.scalePanel, i * SecondsBetweenCards);
        }
    }

    void HideRooms()
    {
        foreach (var group in groups) group.campaigns.Active = false;
    }

    static void PopIn(SceneObject? card, float delay)
    {
        if (card == null) return;
        var shrink = TweenScale.Begin(card, FadeSeconds, Vector3.One);
        var appear = TweenAlpha.Begin(card, FadeSeconds, 1);
        (shrink.from, shrink.Delay) = (poppingCard, delay);
        // Both tweens get a start value and the same delay, so a card shown before begins again
        // clear and slightly too large.
        appear.from = 0;
        appear.Delay = delay;
        appear.Method = EaseMethod.EaseIn;
    }

    static void Fade(SceneObject? part, float seconds, float alpha)
    {
        if (part != null) TweenAlpha.Begin(part, seconds, alpha).Method = EaseMethod.EaseOut;
    }
}
