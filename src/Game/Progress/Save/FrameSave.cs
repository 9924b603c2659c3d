namespace Mirelglow;

/// <summary>
/// Writes all that a frame has changed in one step at its end. A price and what it bought, or a won level and its reward,
/// reach the disk together or not at all, whenever the program is killed.
/// </summary>
sealed class FrameSave
{
    bool isAsked;

    // After everything that changes the game, before the frame is drawn.
    public FrameSave() => Host.Current.Steps.Add(FrameStep.Sight, Write);

    public static void Ask() => Host.Current.State<FrameSave>().isAsked = true;

    void Write()
    {
        if (!isAsked) return;
        isAsked = false;
        Store.Save();
    }
}
