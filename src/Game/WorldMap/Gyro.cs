using System.Numerics;

namespace Mirelglow;

/// <summary>The camera in the middle of a round map. The story turns it to what it talks about.</summary>
public sealed class Gyro : Component
{
    /// <summary>From this number on a highlight is none, and takes the last one away.</summary>
    public const int NoHighlight = 100;

    sealed class Place
    {
        public Gyro? Instance;
    }

    /// <summary>None on maps without such a camera.</summary>
    public static Gyro? instance => Host.Current.State<Place>().Instance.Alive();

    protected override void OnAttached() => Host.Current.State<Place>().Instance = this;

    /// <param name="level">Its number within the campaign; -1 for the player's next one.</param>
    public void LevelFocus(int level, int highlight, Vector3 scale = default, Vector3 pos = default, Quaternion rot = default) { }

    public void RotateTowards(SceneObject? item, int highlight, Vector3 scale = default, Vector3 pos = default, Quaternion rot = default) { }
}
