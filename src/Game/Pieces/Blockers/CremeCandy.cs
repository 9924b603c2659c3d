namespace Mirelglow;

/// <summary>The last layer of creme.</summary>
public class CremeCandy : AbstractCremeCandy
{
    public override void OnKill(int? comboId)
    {
        base.OnKill(comboId);
        Logic.AddScoreNoMult(ScoresSetup.jellyKill, Owner, ColorKind.None, useInStreak: true);
        Kill(killNeighbours: false, comboId, killJelly: true);
        CandyEffect.Show(GamePrefabs.instance?.cremeParticles, Owner.Position);
    }
}
