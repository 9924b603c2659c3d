namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>Pieces that turn into others after each move.</summary>
    [NotStored] public HashSet<CandyObject> changelingPieces = [];
    [NotStored] public int lastNumberOfChangeling, totalChangelingWeight;

    public void AddChangeling(CandyObject? candy)
    {
        if (candy == null || GamePrefabs.instance?.changeling is not { } template) return;
        SetChangeling(candy, AddChild(candy.Owner, template).GetOrAdd<Changeling>());
    }

    public void SetChangeling(CandyObject candy, Changeling changeling)
    {
        changelingPieces.Add(candy);
        changeling.Owner.SetParent(candy.Owner);
        changeling.candy = candy;
        candy.changeling = changeling;
    }

    // The end of the marker's animation replaces the piece and frees the board.
    void ChangeChangelings()
    {
        if (changelingPieces.Count == 0) return;
        changelingPieces.RemoveWhere(static candy => candy == null || candy.killed || candy.Cell == null);
        foreach (var candy in changelingPieces)
        {
            if (candy.IsLocked()) continue;                            // it is part of a match, and will hardly live to change
            Matches.Hold(candy.changeling);
            Touches.Hold(candy.changeling);                            // a swap would tear the marker from its candy
            StartChangeColor(candy);
        }
    }

    public void StartChangeColor(CandyObject candy)
    {
        var marker = candy.changeling!.Owner;
        marker.SetParent(null);
        marker.Get<Animator>()!.SetTrigger("Changed");
    }

    /// <summary>What a changeling turns into.</summary>
    public CandyWeight GenerateNewChangelingObject()
    {
        if (totalChangelingWeight > 0)
        {
            int draw = RandomRange(0, totalChangelingWeight);
            foreach (var entry in The.level!.ChangelingWeights)
                if (entry != null && (draw -= entry.weight) < 0) return entry;
        }
        return new CandyWeight { candy = ItemKind.Normal, color = (ColorKind)RandomRange(1, The.level!.numberOfColours + 1) };
    }
}
