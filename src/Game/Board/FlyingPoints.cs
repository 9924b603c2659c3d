using System.Numerics;

namespace Mirelglow;

/// <summary>
/// The points that rise from the board. A square shows one number, no wider than itself: what it scores while that is
/// still to be seen is added to it.
/// </summary>
sealed class FlyingPoints(GameLogic board)
{
    /// <summary>In squares.</summary>
    const float MostWidth = 0.98f, FontSize = 0.46f;
    /// <summary>So far up, the points leave a special to see: it is often new.</summary>
    const float AboveSpecial = 0.62f;
    /// <summary>In font sizes.</summary>
    const float DigitWidth = 0.58f, OutlineWidth = 0.2f;

    sealed record Number(TextAnimation Text, Vector2 Square, int Points);

    readonly List<Number> numbers = [];

    public void Show(int points, Vector3 position, ColorKind color)
    {
        if (points <= 0 || GuiBase.GuiPrefabs == null) return;
        var square = SquareAt(position);
        if (IsSpecialAt(square)) square.Y += AboveSpecial;
        // Elements and gold have no tone of their own.
        int tone = color <= ColorKind.Yellow2 ? (int)color : 0;
        int index = numbers.FindIndex(number => number.Square == square && number.Text != null && !number.Text.IsIdle());
        if (index >= 0)
        {
            var (text, _, before) = numbers[index];
            numbers[index] = new(text, square, before + points);
            text.Reset();
            if (tone != 0) text.SetColor(tone);
            text.StartAnimation(follow: false);
            text.SetText(Numbers.Write(before + points), resetAlpha: true);
            Fit(text);
        }
        else if (GuiBase.SpawnColoredText(board.GetGlobalPositionFromLocal(new(square, 0)), points, tone, 1, null) is { } text)
        {
            numbers.RemoveAll(number => number.Text == text);          // the pool hands its texts out again
            numbers.Add(new(text, square, points));
            Fit(text);
        }
    }

    /// <summary>The middle of the nearest square, below the pieces' holder.</summary>
    Vector2 SquareAt(Vector3 position)
    {
        Vector3 first = Cell.GetTargetPosition(0, 0), way = board.PiecesHolder!.ToLocal(position) - first;
        return new(first.X + MathF.Round(way.X), first.Y + MathF.Round(way.Y));
    }

    bool IsSpecialAt(Vector2 square)
    {
        Vector3 first = Cell.GetTargetPosition(0, 0);
        return board.GetCandy((int)MathF.Round(square.X - first.X), (int)MathF.Round(first.Y - square.Y))
            is LineCandy or WrappedCandy or MegaCandy;
    }

    void Fit(TextAnimation text)
    {
        float size = Math.Min(FontSize, MostWidth / (text.textKit.Text.Length * DigitWidth + OutlineWidth));
        float square = GuiBase.GetUIPositionFromCameraWorldPosition(new(board.PiecesHolder!.WorldScale.X, 0)).X
            - GuiBase.GetUIPositionFromCameraWorldPosition(Vector2.Zero).X;
        text.Owner.LocalScale = new Vector3(size * square / text.textKit.FontSize);
    }
}
