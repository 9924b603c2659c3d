namespace Mirelglow;

/// <summary>Lets explosions push a candy.</summary>
public sealed class CandyPhysics : Component
{
    public float distance = 0.2f;
    public float time = 0.1f;
    public ValueEase easing = ValueEase.Punch;

    public void ApplayForce(CandyObject? source, int comboId, bool shouldDestroy) => throw new NotImplementedException();
}
