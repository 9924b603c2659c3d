namespace Mirelglow;

/// <summary>Jelly that lies still; the board counts it.</summary>
public abstract class AbstractJelly : CellContent
{
    public override void ManualStart(Cell cell1)
    {
        base.ManualStart(cell1);
        Logic.TotalNoOfJellies++;
    }

    public override void Kill()
    {
        SoundUtils.PlaySound(SoundFxManager.instance?.GetJellyDestroySound(The.levelCampaign));
        Logic.AddScoreNoMult(ScoresSetup.jellyKill, Owner, ColorKind.None, useInStreak: false);
        Logic.TotalNoOfJellies--;
        CandyEffect.Show(GamePrefabs.instance?.jellyParticles, Owner.Position);
        base.Kill();
    }
}
