namespace Mirelglow;

public sealed partial class Cell
{
    /// <summary>The piece here was destroyed. A cage takes the blow in place of the jelly.</summary>
    public void OnCandyKilled(bool prekill, bool killJelly)
    {
        if (killJelly && !(prekill && cage)) movingJelly?.OnCandyKilled();
        if (cage) RemoveCage();
        else if (killJelly) content?.OnCandyKilled();
    }

    /// <summary>A piece beside this square was destroyed.</summary>
    public void OnNeighbourKilled(int comboId)
    {
        if (candy is { } piece) piece.OnNeighbourKilled(comboId);
        else if (cage) return;
        else if (movingJelly is { } moving) moving.OnNeighbourKilled(comboId);
        else content?.OnNeighbourKilled(comboId);
    }

    /// <summary>Water here wakes the dry flowers around, with or without a piece in it.</summary>
    public void CheckNeighbourFlowers()
    {
        foreach (var (x, y) in GameLogic.Neighbours4)
            if (board.GetCandy(column + x, row + y) is FlowerDryCandy flower) flower.OnWaterFlood();
    }

    /// <summary>A blast without a piece to hit takes the cage, else a layer of jelly. Answers whether there was anything.</summary>
    public bool ClearContent(int comboId)
    {
        if (cage)
        {
            RemoveCage();
            if (content != null) content.ignoreCombo = comboId;        // one blast does not reach through the cage
            return true;
        }
        if (content == null || content.ignoreCombo == comboId) return content != null;
        content.ClearContent();
        return true;
    }

    public void RemoveCage()
    {
        cage = false;
        SoundUtils.PlaySound(SoundFxManager.instance?.GetCageDestroySound(The.levelCampaign));
        if (cageObject == null) return;
        cageObject.InChildren<Animator>()?.SetTrigger("Destroy");
        Destroy(cageObject, 1);
        board.AddScoreNoMult(ScoresSetup.cageKill, cageObject, ColorKind.None, useInStreak: false);
    }

    /// <summary>The killer strikes: the piece is gone, and what it stands in or on is hit once.</summary>
    public void ActivateKiller()
    {
        SoundUtils.PlaySound(SoundFxManager.instance?.killerActivated);
        candy?.Knock(board.GenerateComboId());
        KillContents();
    }

    /// <summary>Makes room for a joker.</summary>
    public void ActivateJoker()
    {
        candy?.Kill(killNeighbours: true, board.GenerateComboId(), killJelly: true);
        KillContents();
    }

    void KillContents()
    {
        if (cage) RemoveCage();
        movingJelly?.Kill();
        content?.Kill();
    }
}
