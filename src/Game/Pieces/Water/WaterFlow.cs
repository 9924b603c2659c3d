namespace Mirelglow;

/// <summary>
/// Water that spreads over the board and a margin around it, on a grid six times finer than the squares. It only ever rises:
/// each small field takes from neighbours that held water in the step before.
/// </summary>
public abstract class WaterFlow : Component
{
    /// <summary>Small fields along the side of a square.</summary>
    public const int scale = 6;
    public const float floodScale = 10.5f;

    const float Full = 0.9999f, Least = 0.0001f;
    const float FadeSpeed = 0.7f;

    /// <summary>Nothing rose in the last step.</summary>
    [NotStored] public bool isReady = true;
    [NotStored] public bool isReadyPrev;
    /// <summary>The lowest row with a full square; far above the board before there is one.</summary>
    [NotStored] public int maxYfilled;
    /// <summary>In squares, with the margins.</summary>
    [NotStored] public int width, height;
    [NotStored] public int widthScaled, heightScaled;
    /// <summary>Levels from 0 to 1 by row and column: those of the last step, and those being made.</summary>
    [NotStored] public float[,] flow = new float[0, 0], flow2 = new float[0, 0];
    /// <summary>Squares that are full, and those that water can reach now.</summary>
    [NotStored] public bool[,] fullFilled = new bool[0, 0], front = new bool[0, 0];
    [NotStored] public Func<int, int, bool>? isAvailable;
    /// <summary>Margins above and left of the board.</summary>
    [NotStored] public int beforey = 1, beforex = 1;
    [NotStored] public AudioSource? audioSource;

    protected GameLogic Logic => The.gameLogic!;

    protected abstract void FillCellFull(int x, int y);
    protected abstract void FillCellPartially(int x, int y, float t);
    protected abstract void OnFilledBigCell(int i, int j);

    public virtual void ManualStart(int width1, int height1, int beforex1, int beforey1, int afterx1, int aftery1,
        Func<int, int, bool> isAvailableCallback)
    {
        beforex = beforex1;
        beforey = beforey1;
        isAvailable = isAvailableCallback;
        (width, height) = (width1 + beforex1 + afterx1, height1 + beforey1 + aftery1);
        (widthScaled, heightScaled) = (width * scale, height * scale);
        flow = new float[heightScaled, widthScaled];
        flow2 = new float[heightScaled, widthScaled];
        fullFilled = new bool[height, width];
        front = new bool[height, width];
        maxYfilled = int.MinValue + 1000;
    }

    /// <summary>Lets water in at one side of a square, or all over it.</summary>
    public void Add(int x, int y, GateSide side)
    {
        (x, y) = (x + beforex, y + beforey);
        front[y, x] = true;
        (int column, int row) = (x * scale, y * scale);
        if (side == GateSide.Center)
        {
            for (int i = 0; i < scale; i++)
                for (int j = 0; j < scale; j++) flow[row + j, column + i] = 1;
            return;
        }
        var (a, b) = side switch
        {
            GateSide.Up => (3, 0),
            GateSide.Right => (5, 3),
            GateSide.Down => (3, 5),
            GateSide.Left => (0, 3),
            _ => (0, 0),
        };
        flow[row + b, column + a] = 1;
    }

    public bool IsFlooded(int x, int y) => fullFilled[y + beforey, x + beforex];

    /// <summary>One step.</summary>
    public virtual void ManualUpdate()
    {
        (isReadyPrev, isReady) = (isReady, true);
        for (int i = 0; i < width; i++)
            for (int j = 0; j < height; j++)
                if (front[j, i] && !fullFilled[j, i] && isAvailable!(i - beforex, j - beforey)) Fill(i, j);
        Array.Copy(flow2, flow, flow.Length);
        PlaySound();
    }

    void Fill(int i, int j)
    {
        (int x, int y) = (i - beforex, j - beforey);
        bool right = Logic.IsAllowedWaterFlow(x, y, GravityDirection.Right), down = Logic.IsAllowedWaterFlow(x, y, GravityDirection.Down);
        bool left = Logic.IsAllowedWaterFlow(x, y, GravityDirection.Left), up = Logic.IsAllowedWaterFlow(x, y, GravityDirection.Up);
        bool aslant = Logic.waterFlowRule == WaterFlowRule.GravityDiagonal;
        float time = (float)Clock.Scaled, delta = (float)Clock.ScaledDelta;
        bool isFull = true, hasChanged = false;
        for (int c = i * scale; c < (i + 1) * scale; c++)
            for (int r = j * scale; r < (j + 1) * scale; r++)
            {
                // The front ripples, and every field rises.
                float rate = (MathF.Abs(MathF.Sin(0.2f * c + 0.3f * r + time)) + 0.35f) * floodScale * delta;
                float inflow = Level(c - 1, r, right) + Level(c, r - 1, down) + Level(c + 1, r, left) + Level(c, r + 1, up);
                if (aslant)
                    inflow += Level(c + 1, r - 1, down != left) + Level(c - 1, r - 1, down != right)
                        + Level(c + 1, r + 1, up != left) + Level(c - 1, r + 1, up != right);
                float level = Math.Clamp(flow[r, c] + rate * inflow, 0, 1), old = flow2[r, c];
                if (level > old + Least)
                {
                    isReady = false;
                    hasChanged = true;
                    flow2[r, c] = level;
                    if (level >= Full && old < Full) FillCellFull(c, r);
                    else if (level > Least) FillCellPartially(c, r, level);
                }
                isFull &= level >= Full;
            }
        if (isFull)
        {
            fullFilled[j, i] = true;
            Logic.OnWaterFlood(x, y);
            OnFilledBigCell(i, j);
            maxYfilled = Math.Max(maxYfilled, y);
        }
        if (!hasChanged) return;
        Reach(i, j - 1);
        Reach(i - 1, j);
        Reach(i, j + 1);
        Reach(i + 1, j);
    }

    float Level(int c, int r, bool flows) => flows && (uint)c < (uint)widthScaled && (uint)r < (uint)heightScaled ? flow[r, c] : 0;

    void Reach(int i, int j)
    {
        if ((uint)i < (uint)width && (uint)j < (uint)height) front[j, i] = true;
    }

    void PlaySound()
    {
        audioSource ??= Get<AudioSource>() ?? Owner.Add<AudioSource>();
        if (isReady == isReadyPrev) return;
        if (isReady)
        {
            audioSource.Loop = false;
            StartRoutine(SoundUtils.FadeOutStopLoop(audioSource, FadeSpeed));
        }
        else if (SoundFxManager.instance is { } sounds) SoundUtils.PlaySoundLoop(audioSource, sounds.waterStartToFlow);
    }
}
