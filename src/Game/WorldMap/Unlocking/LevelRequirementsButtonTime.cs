namespace Mirelglow;

/// <summary>Some hours must pass after the level before was won.</summary>
public sealed class LevelRequirementsButtonTime : LevelRequirementsButton
{
    const int UnseenSeconds = 1000;

    public CountDown? timeCountdown;

    public override void Sync(LevelConfigAbstract level)
    {
        base.Sync(level);
        if (!levelRequirements.IsTime)
        {
            HideButton();
            return;
        }
        var place = level.levelParameters!;
        bool isOver = levelRequirements.FitsTime(place.campaign, place.index);
        long end = levelRequirements.GetTime(place.campaign, place.index);
        if (isOver) ShowAndEnableUnlockButton();
        else DisableUnlockButton();

        // The wait is over only when its last second has passed. Until the level before is won it has not begun.
        bool isRunning = !isOver && end != 0;
        timeCountdown?.SetTimer(isRunning ? Math.Max(1, end - Utils.GetUnixTime()) : 0, UnseenSeconds, hideSeconds: false, null);
        timeCountdown?.SetSyncAction(isRunning ? ReSync : null);
    }

    public override void DisableButton() { }
}
