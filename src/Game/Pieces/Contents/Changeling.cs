namespace Mirelglow;

/// <summary>Rides on a candy and turns it into another after every move.</summary>
public sealed class Changeling : Component
{
    const int MostDraws = 20;

    [NotStored] public CandyObject? candy;

    /// <summary>Called by the end of its "Changed" animation, for which the board has locked itself.</summary>
    public void OnChange()
    {
        var board = The.gameLogic!;
        if (candy?.Cell is not { } cell)
        {
            // A match was faster. The ring has left its candy already, so it goes too.
            Log.Warning("Changeling has no candy in cell", this);
            Destroy(Owner);
            board.Unlock();
            return;
        }
        for (int draw = 0; draw < MostDraws; draw++)
        {
            cell.candy?.KillSilent(stopRoutines: true, effect: false);
            board.Lock();
            var next = board.GenerateNewChangelingObject();
            cell.FillCandy(null, null, next.candy, next.color, silent: true, initialConfig: null);
            board.Unlock();
            if (cell.candy is not { } drawn || !drawn.CanBurn()) break;
        }
        board.Unlock();
        if (cell.candy != null) board.SetChangeling(cell.candy, this);
        board.CheckHintIfUnlocked();
    }
}
