namespace Mirelglow;

/// <summary>The glass ball that shows how far the story is.</summary>
public sealed class Sphere : Component
{
    sealed class Place
    {
        public Sphere? Instance;
    }

    public static Sphere? instance => Host.Current.State<Place>().Instance.Alive();

    protected override void OnAttached() => Host.Current.State<Place>().Instance = this;

    /// <summary>Gives it another of its looks.</summary>
    public void Switch(int material) { }
    public void Check() { }
}
