namespace Mirelglow;

/// <summary>The pictures of characters on popups. A holder without a picture is hidden.</summary>
public static class VersusImages
{
    sealed class Table
    {
        // Pairs of characters that stand in for each other; none in this game.
        public readonly Dictionary<MonsterKind, MonsterKind> Replacement = [];
    }

    public static Dictionary<MonsterKind, MonsterKind> persReplacement => Host.Current.State<Table>().Replacement;

    /// <summary>The character of a level's people, coming in anew.</summary>
    public static void ShowRace(Sprite2DWidget? holder, LevelConfigAbstract? level)
    {
        if (holder != null && level?.levelParameters != null) ShowUnit(holder, Races.RaceMonster(level.GetRace()));
    }

    public static void ShowUnit(Sprite2DWidget? holder, MonsterKind kind)
    {
        if (holder == null) return;
        SetTexture(holder, kind, VersusImageKind.Small);
        if (holder.Get<TweenPosition>() is not { } entrance) return;
        entrance.PlayForward();
        entrance.Reset();
    }

    public static void SetTexture(Sprite2DWidget? holder, MonsterKind kind, VersusImageKind imageKind) =>
        SetRandomTexture(holder, GetTextureSet(kind, imageKind));

    public static MonsterTextureAlternative? GetTextureSet(MonsterKind kind, VersusImageKind imageKind) =>
        PrefabLibrary.GetVersusImage(kind, imageKind) ?? (GetAlternative(ref kind) ? PrefabLibrary.GetVersusImage(kind, imageKind) : null);

    /// <summary>Puts the character's double in its place.</summary>
    public static bool GetAlternative(ref MonsterKind kind)
    {
        if (!persReplacement.TryGetValue(kind, out var other)) return false;
        kind = other;
        return true;
    }

    public static bool SetRandomTexture(Sprite2DWidget? holder, MonsterTextureAlternative? set) => SetTexture(holder, set, Coin());

    public static bool SetTexture(Sprite2DWidget? holder, MonsterTextureAlternative? set, bool takeOriginal)
    {
        if (holder == null) return false;
        holder.Owner.Active = set != null;
        if (set == null) return false;
        holder.Sprite = set.GetCharTexture(takeOriginal);
        // Whoever keeps its proportions by its height keeps that height.
        int height = holder.AspectMode == AspectMode.ByHeight ? holder.Height : 0;
        holder.TakeNaturalSize();
        if (height > 0) holder.Height = height;
        return true;
    }

    public static bool IsSameChar(MonsterKind a, MonsterKind b) => a == b || (GetAlternative(ref b) && a == b);

    /// <summary>Two characters face each other; one that meets itself shows its other picture.</summary>
    public static void SetTextures(Sprite2DWidget? left, Sprite2DWidget? right, MonsterKind leftKind, MonsterKind rightKind,
        VersusImageKind imageKind)
    {
        if (leftKind == rightKind) GetAlternative(ref rightKind);
        bool leftMain = Coin();
        SetTexture(left, GetTextureSet(leftKind, imageKind), leftMain);
        SetTexture(right, GetTextureSet(rightKind, imageKind), IsSameChar(leftKind, rightKind) ? !leftMain : Coin());
    }

    public static void SetSingleTexture(Sprite2DWidget? holder, MonsterKind kind, SceneObject? corner, VersusImageKind imageKind)
    {
        if (!SetRandomTexture(holder, GetTextureSet(kind, imageKind)) && corner != null) corner.Active = false;
    }

    static bool Coin() => Rng.Effects.Range(0, 2) == 0;
}
