namespace Mirelglow;

/// <summary>Blooms when the square beside it is flooded, and goes on standing in the way.</summary>
public sealed class FlowerDryCandy : Obstacle
{
    [NotStored] public bool flooded;

    public override ItemKind GetKind() => flooded ? ItemKind.FlowerFlooded : ItemKind.FlowerDry;
    public override int GetScore() => ScoresSetup.flowerFlooded;

    /// <summary>To the goals a dry flower goes and a flooded one comes.</summary>
    public override void OnWaterFlood()
    {
        if (flooded) return;
        SoundUtils.PlaySound(SoundFxManager.instance?.GridHoleObject);
        TriggerAnimation("activated");
        Logic.OnDestroyCandy(this);
        flooded = true;
        Logic.OnCreateCandy(this);
        Logic.AddScore(GetScore(), Owner, ColorKind.None);
    }
}
