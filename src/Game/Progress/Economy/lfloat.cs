using System.Collections;

namespace Mirelglow;

/// <summary>A number that depends on the level.</summary>
public abstract class @lfloat
{
    public abstract float GetValue(int level, DifficultyLevel? difficulty = null);

    /// <summary>Halves go to the even neighbour.</summary>
    public int GetIntValue(int level, DifficultyLevel? difficulty = null) => (int)MathF.Round(GetValue(level, difficulty));

    /// <summary>0 when there is no number.</summary>
    public static float GetValue(lfloat? value, int level) => value?.GetValue(level) ?? 0;

    /// <summary>0 when there is no number.</summary>
    public static int GetIntValue(lfloat? value, int level) => value?.GetIntValue(level) ?? 0;
}

/// <summary>A quadratic: a at level 1, and from there b and c for each further level. Curves add to it on some levels.</summary>
public sealed class @qfloat(float a, float b, float c) : lfloat, IEnumerable<Curve>
{
    readonly List<Curve> curves = [];

    public static implicit operator qfloat(float value) => new(value, 0, 0);

    /// <summary>
    /// The number at a level, and a share of its first value for each level before; from the highest level on, one share more.
    /// </summary>
    public static float ApplyKoef(qfloat? param, float koef, int level, int maxLevel)
    {
        if (param == null) return 0;
        float shares = level >= maxLevel ? koef * level : (level > 0 ? koef : koef / 2) * (level - 1);
        return param.GetValue(level) + shares * param.GetValue(1);
    }

    public void Add(Curve curve) => curves.Add(curve);
    public IEnumerator<Curve> GetEnumerator() => curves.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override float GetValue(int level, DifficultyLevel? difficulty = null)
    {
        float sum = 0;
        foreach (var curve in curves) sum += curve.GetValue(level, difficulty ?? DifficultyLevel.None);
        float steps = level - 1;
        return sum + (a + b * steps + c * steps * steps);
    }
}

/// <summary>A straight line between two levels.</summary>
/// <param name="difficultyLevel">None means every difficulty.</param>
public sealed record Curve(int from, int to, float add, float addPerLevel, DifficultyLevel? difficultyLevel = null)
{
    /// <summary>0 where it does not apply.</summary>
    public float GetValue(int level, DifficultyLevel difficulty) => ValueAt(level, difficulty) ?? 0;

    /// <summary>Cut to a whole number; none where it does not apply.</summary>
    public int? GetNullableValue(int level, DifficultyLevel difficulty) => (int?)ValueAt(level, difficulty);

    float? ValueAt(int level, DifficultyLevel difficulty) =>
        level < from || level > to || difficultyLevel != null && difficultyLevel != difficulty ? null : add + addPerLevel * (level - from);
}
