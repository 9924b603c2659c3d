/*
 * Runs the game for a set number of frames and draws chosen moments of it, labelled with their
 * frame, into one image file. Take first lets the game run for FramesAfter frames, then has
 * ReadTouches turn the touch text into actions keyed by frame, with Find turning each place into
 * window coordinates. The main loop draws, then touches or runs the game, and notes when the board
 * was last locked. The sheet is written after the loop, and the board's waiting time is printed if
 * there is a board.
 */
using System.Numerics;
using SkiaSharp;

namespace Mirelglow;

/// <summary>
/// Lays a stretch of the game picture beside picture on one sheet, without a window: what waits, jumps or answers late shows there.
/// </summary>
static class Film
{
    const int Pictures = 48, PicturesInRow = 8, PictureWidth = 196, Gap = 3;
    const int FramesOfTap = 3, FramesOfDrag = 7;

    /// <exception cref="OptionException"/>
    public static int Take(StartOptions options)
    {
        using var host = Shot.Open(options);
        Stage.Loaded += static (_, _) => Measurement.BeginAtOnce();
        host.Run(options.FramesAfter);
        // Must come after the run above: a place given as a square needs a loaded board and its
        // camera, and without them the touch is refused with an OptionException.
        var hands = ReadTouches(options.Touches, host.Input);
        var part = options.Part is var (x, y, width, height) ? SKRectI.Create(x, y, width, height) : SKRectI.Create(Screen.Width, Screen.Height);
        float scale = (float)PictureWidth / part.Width;
        // Whole division, so the sheet can hold more than 48 pictures: 100 frames give every = 2
        // and 50 pictures. The row count below rounds up to fit them: (99 / 2 + 8) / 8 = 7.
        int every = Math.Max(1, options.Frames / Pictures), pictureHeight = (int)(part.Height * scale);
        int rows = ((options.Frames - 1) / every + PicturesInRow) / PicturesInRow;
        using var sheet = new SKBitmap(PicturesInRow * (PictureWidth + Gap), rows * (pictureHeight + Gap));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        using var font = new SKFont(SKTypeface.FromFile(Path.Combine(ContentFolder.Find(), "fonts", "Roboto-Bold.ttf")), 14);
        using var ink = new SKPaint { Color = SKColors.Yellow };
        int busyUntil = 0;
        for (int frame = 0; frame < options.Frames; frame++)
        {
            // Drawn before the frame's touch or run, so picture 0 shows the state before the first
            // touch.
            if (frame % every == 0) AddPicture(frame / every, $"{frame}");
            if (hands.TryGetValue(frame, out var touch)) touch();
            else host.Run();
            // Overwritten for as long as the board is locked, so the last locked frame counts:
            // locked last in frame 37 gives 38, never locked gives 0.
            if (The.gameLogic is { } board && board.IsInputLocked()) busyUntil = frame + 1;
        }
        Shot.Write(sheet, options.ShotFile!);
        if (The.gameLogic != null) Console.WriteLine($"The board takes the next move after {busyUntil} frames.");
        return 0;

        void AddPicture(int index, string label)
        {
            // The whole window is drawn at the sheet's scale, then shifted so that the wanted
            // part's corner meets the picture's place; the clip keeps the rest off its neighbours.
            using var whole = new SKBitmap((int)(Screen.Width * scale), (int)(Screen.Height * scale));
            using (var own = new SKCanvas(whole)) host.Draw(own, whole.Width, whole.Height);
            var place = SKRectI.Create(index % PicturesInRow * (PictureWidth + Gap), index / PicturesInRow * (pictureHeight + Gap),
                PictureWidth, pictureHeight);
            canvas.Save();
            canvas.ClipRect(place);
            canvas.DrawBitmap(whole, place.Left - part.Left * scale, place.Top - part.Top * scale, SKSamplingOptions.Default);
            canvas.DrawRect(place.Left, place.Top, font.MeasureText(label) + 6, 17, new SKPaint());
            canvas.DrawText(label, place.Left + 3, place.Top + 13, SKTextAlign.Left, font, ink);
            canvas.Restore();
        }
    }

    /// <summary>What the player's hand does in which frame. Places are squares of the board, "3,4", or of the window, "300x200".</summary>
    static Dictionary<int, Action> ReadTouches(string text, HostInput input)
    {
        var hands = new Dictionary<int, Action>();
        foreach (string touch in text.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] words = touch.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length is not (2 or 3) || !int.TryParse(words[0], out int frame) || Find(words[1]) is not { } from
                || Find(words[^1]) is not { } to)
                throw new OptionException($"--touch does not understand \"{touch}\".");
            // "10 3,4" presses in frame 10 and releases in frame 13. "10 3,4 4,4" presses in 10,
            // moves in 11 to 16 and releases in 17; the last move has i / (frames - 1) = 6 / 6, so
            // the hand arrives before it lets go. Where two touches claim the same frame, the
            // later one in the text wins.
            int frames = words.Length == 2 ? FramesOfTap : FramesOfDrag;
            hands[frame] = () => input.Press(from.X, from.Y);
            for (int i = 1; i < frames && from != to; i++)
            {
                var way = Vector2.Lerp(from, to, (float)i / (frames - 1));
                hands[frame + i] = () => input.Move(way.X, way.Y);
            }
            hands[frame + frames] = input.Release;
        }
        return hands;
    }

    /// <summary>
    /// Null for text that is not two whole numbers, and for a square when there is no board or no
    /// such cell.
    /// </summary>
    static Vector2? Find(string place)
    {
        bool isSquare = place.Contains(',');
        string[] numbers = place.Split(isSquare ? ',' : 'x');
        if (numbers.Length != 2 || !int.TryParse(numbers[0], out int x) || !int.TryParse(numbers[1], out int y)) return null;
        // Typed heights count from the top and the result from the bottom: in a window 720 high,
        // "300x200" becomes (300, 520).
        if (!isSquare) return new(x, Screen.Height - y);
        return The.gameLogic is { } board && board.GetCell(x, y) is { } cell
            ? Camera.Main!.WorldToScreen(board.GetGlobalPositionFromLocal(cell.localPosition)).AsVector2() : null;
    }
}
