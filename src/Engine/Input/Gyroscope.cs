using System.Numerics;

namespace Glow;

/// <summary>How the device is held. A desktop has no such sensor; a test can lend it one.</summary>
public static class Gyroscope
{
    sealed class Sensor
    {
        public Quaternion? Attitude;
    }

    public static bool IsPresent => Host.Current.State<Sensor>().Attitude != null;

    /// <summary>Unturned without a sensor.</summary>
    public static Quaternion Attitude
    {
        get => Host.Current.State<Sensor>().Attitude ?? Quaternion.Identity;
        set => Host.Current.State<Sensor>().Attitude = value;
    }
}
