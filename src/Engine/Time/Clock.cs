using System.Globalization;

namespace Glow;

/// <summary>The running host's clocks. All readings are constant during a frame.</summary>
public static class Clock
{
    static ClockState State => Host.Current.Clock;

    public static int Frame => State.Frame;

    /// <summary>Game time since the start in seconds; stands still at time scale 0.</summary>
    public static double Scaled => State.Scaled;
    public static double ScaledDelta => State.ScaledDelta;

    /// <summary>Real time since the start in seconds; ignores the time scale.</summary>
    public static double Real => State.Real;
    public static double RealDelta => State.RealDelta;

    /// <summary>0 to 100. Above 1 the host runs more frames, never longer ones.</summary>
    public static double Scale { get => State.Scale; set => State.Scale = Math.Clamp(value, 0, 100); }

    /// <summary>What the computer's clock shows, right or wrong. What is stored and compared later is a <see cref="Timestamp"/>.</summary>
    public static DateTime UtcNow => State.UtcNow;

    /// <summary>The local time for people to read. There is none to compare with.</summary>
    public static string LocalText(string format) => State.UtcNow.ToLocalTime().ToString(format, CultureInfo.InvariantCulture);
}
