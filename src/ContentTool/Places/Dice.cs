using System.Numerics;

namespace ContentTool.Places;

/// <summary>Every element throws its own dice, so changing one group leaves the others as they are.</summary>
sealed class Dice(PlaceNode node)
{
    readonly Random random =
        new($"{node.Text("at")}{node.Text("points")}{node.Text("seed")}".Aggregate(7, (hash, letter) => hash * 31 + letter));

    public float Between(float least, float most) => least + (most - least) * random.NextSingle();
    public Vector2 Jitter(float most) => new(Between(-most, most), Between(-most, most));
    public T Any<T>(params T[] choices) => choices[random.Next(choices.Length)];
}
