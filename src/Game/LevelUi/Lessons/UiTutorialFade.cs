/*
 * Moves four dark bars to the edges of the board and sets how they are sorted against other
 * sprites. Sync places, sorts and drops them, while Disable lifts them and also runs on creation.
 * Sync puts the bars above everything it sorts against again, so GoBehindFrame only lasts when
 * called after it.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Darkens what lies round the board while a lesson speaks of its squares.</summary>
public sealed class UiTutorialFade : Component
{
    const float HalfSquare = 0.5f;
    const int OverAll = 90, BehindFrame = 4;

    public LessonDark? left, right, bottom, top;

    /// <summary>
    /// Built from the fields at each use; unset bars stay in it as null.
    /// </summary>
    LessonDark?[] Bars => [left, right, bottom, top];

    protected override void OnCreated() => Disable();

    public void Disable()
    {
        foreach (var bar in Bars) bar?.Lift();
    }

    /// <summary>A free board keeps its frame bright.</summary>
    public void GoBehindFrame()
    {
        foreach (var bar in Bars) PutBehindFrame(bar?.Owner);
    }

    public static void PutBehindFrame(SceneObject? dark) => Sort(dark, SortingLayer.Ground, BehindFrame);

    static void Sort(SceneObject? dark, SortingLayer layer, int order)
    {
        if (dark == null) return;
        // Hidden sprites are sorted too, so they have the right order once shown.
        foreach (var picture in dark.AllInChildren<SpriteRenderer>(inactiveToo: true))
            (picture.SortingLayer, picture.SortingOrder) = (layer, order);
    }

    /// <summary>Frames the board; the places are the centres of its outer squares.</summary>
    public void Sync(Vector2 topLeft, Vector2 bottomRight)
    {
        float columns = The.level?.numberOfColumns ?? 1;
        // Half a square leads from a centre to its outer edge: a left centre at -4 puts the bar at
        // -4.5.
        Put(left, new(topLeft.X - HalfSquare, 0, 0), null);
        Put(right, new(bottomRight.X + HalfSquare, 0, 0), null);
        Put(top, new(0, topLeft.Y + HalfSquare, 0), columns);
        Put(bottom, new(0, bottomRight.Y - HalfSquare, 0), columns);
        foreach (var bar in Bars)
        {
            Sort(bar?.Owner, SortingLayer.Objects, OverAll);
            bar?.Fall();
        }
    }

    /// <summary>
    /// A null width keeps the bar's scale; otherwise X becomes the number of columns and Y is kept.
    /// </summary>
    static void Put(LessonDark? dark, Vector3 place, float? width)
    {
        if (dark?.Owner is not { } bar) return;
        bar.LocalPosition = place;
        if (width is { } columns) bar.LocalScale = new(columns, bar.LocalScale.Y, 1);
    }
}
