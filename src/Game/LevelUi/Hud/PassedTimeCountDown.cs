namespace Mirelglow;

/// <summary>Shows the time that is left as a clock, and refreshes the time panel with each second.</summary>
public sealed class PassedTimeCountDown : Component
{
    public float myTimer = 20;
    public TimePanel? timePanel;
    [NotStored] public LabelWidget? myLabel;
    /// <summary>The next second that refreshes the panel.</summary>
    [NotStored] public int lastSecond = -5;

    int shown = -1;

    protected override void OnSceneStart()
    {
        myLabel = Get<LabelWidget>();
        if (myLabel == null) Log.Warning("A countdown needs a label to work.", Owner);
    }

    protected override void OnFrame()
    {
        if (The.gameLogicAbstract is not { } board) return;
        myTimer = board.TimeLimit - board.passedTime;
        int total = Math.Max((int)MathF.Floor(myTimer), 0);
        RefreshPanel(total % 60);
        if (total == shown || myLabel == null) return;
        shown = total;
        myLabel.Write(ClockText.Write(stackalloc char[ClockText.Longest], total));
    }

    // The time may jump when some is added or frames are skipped.
    void RefreshPanel(int seconds)
    {
        if (lastSecond + 1 < seconds || seconds < lastSecond - 1) lastSecond = seconds;
        if (seconds == 0) lastSecond = 59;
        if (timePanel == null || seconds != lastSecond) return;
        timePanel.Sync();
        lastSecond--;
    }
}
