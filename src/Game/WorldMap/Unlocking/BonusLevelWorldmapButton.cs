/*
 * Takes the world map to the first unlocked bonus level, and hides its own button on creation when
 * there is none. If a press finds none unlocked, it turns to the first one whose conditions are
 * not met yet, makes that level's button pulse and scrolls there. FirstBonusLevel does both
 * searches.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Leads the view to the next bonus level.</summary>
public sealed class BonusLevelWorldmapButton : SimpleButton, IClickListener
{
    const float PulseScale = 1.2f, PulseSeconds = 1;

    public ParticleEffect? LevelAvailableParticleSystem;

    protected override void OnCreated()
    {
        // The check runs first so that the particles start only on a button that stays visible.
        CheckDisable();
        if (Owner.Active) LevelAvailableParticleSystem?.Owner.Active = true;
    }

    public void CheckDisable()
    {
        // This only hides the button and never shows it again.
        if (FirstBonusLevel(UnlockState.Unlocked) == null) Owner.Active = false;
    }

    public void OnClick()
    {
        if (WorldMapLogic.instance is not { } logic) Log.Error("not on worldmap!");
        else if (FirstBonusLevel(UnlockState.Unlocked) is { } open) WorldMapLogic.ScrollToLevel(open, instant: true);
        else if (FirstBonusLevel(UnlockState.LockedAutomaticNotMet) is { } coming)
        {
            if (logic.GetLevelButton(coming, 0) is { } button)
                TweenScale.Begin(button.Owner, PulseSeconds, new Vector3(PulseScale)).Style = PlayStyle.PingPong;
            WorldMapLogic.ScrollToLevel(coming, instant: false);
        }
    }

    static CampaignLevelIndex? FirstBonusLevel(UnlockState state)
    {
        // The order of GetAllLevels decides which level is first. Null entries and levels without
        // parameters fail the type comparison, so GetLevelUnlockState never sees them.
        var found = The.campaigns.GetAllLevels().ToArray().FirstOrDefault(level =>
            level?.levelParameters?.levelType == LevelType.BonusLevel && ProgressLogic.GetLevelUnlockState(level) == state);
        return found is null ? null : CampaignLevelIndex.ConvertLevelConfig(found);
    }
}
