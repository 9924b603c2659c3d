namespace Mirelglow;

// A hint waits, pulses for as long, and begins anew.
public partial class GameLogic
{
    const float HintSeconds = 8;

    /// <summary>The pieces of the present hint: the one to move, then its partner.</summary>
    [NotStored] public readonly List<CandyObject> hint = [];
    /// <summary>A hint was chosen and waits or pulses.</summary>
    [NotStored] public bool hintShow;
    /// <summary>Level time since the hint was chosen or began to pulse.</summary>
    [NotStored] public float hintTimer;

    public void CheckHintIfUnlocked()
    {
        if (IsUnlocked()) CheckHint();
    }

    public void CheckHint()
    {
        if (hintShow) return;
        (hintShow, hintTimer) = (true, 0);
        CheckPossibleMoves(forceBest: false);
    }

    /// <summary>Lets the hint's pieces pulse after a while.</summary>
    public void UpdateHint()
    {
        hintTimer = 0;                                                 // or the hint would begin anew before it has pulsed
        foreach (var candy in hint)
        {
            candy.StopAnimating();
            candy.AnimateIn(GetDelayBeforeHint());
        }
        tutorial!.CheckFinger(hint);
    }

    /// <summary>For a hint that the player has asked for.</summary>
    void PulseHintNow()
    {
        hintShow = possibleMoveCheckedOnce = true;                     // another look for moves would make it wait again
        foreach (var candy in hint) candy.Animate();
    }

    public void CancelHint()
    {
        foreach (var candy in hint)
            if (candy != null) candy.StopAnimating();
        hint.Clear();
        foreach (var cell in cells) cell.candy?.StopAnimating();
    }

    public void ResetHintTimer() => (hintShow, hintTimer) = (false, 0);
    public float GetDelayBeforeHint() => tutorial!.IsActive ? 0 : HintSeconds;
    public float GetHintShowTime() => HintSeconds;
}
