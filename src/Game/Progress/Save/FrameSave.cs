namespace Mirelglow;

/// <summary>
/// Writes all that a frame has changed in one step at its end: progress, wallet and settings. A price and what it bought, or a won level
/// and its reward, reach the disk together or not at all, whenever the program is killed.
/// </summary>
sealed class FrameSave
{
    bool isAsked;

    public FrameSave()
    {
        Host.Current.Store.Saving += Saves.BringProgress;
        // After everything that changes the game, before the frame is drawn.
        Host.Current.Steps.Add(FrameStep.Sight, Write);
    }

    public static void Ask()
    {
        Saves.NoteChange();
        Host.Current.State<FrameSave>().isAsked = true;
    }

    void Write()
    {
        if (!isAsked) return;
        Store.Save();
        isAsked = false;
    }
}
