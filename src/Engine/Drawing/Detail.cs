namespace Glow;

/// <summary>How much of what is only ornament gets drawn. It changes nothing but the picture: effects run and end as ever.</summary>
/// <param name="ParticleShare">Of each effect's particles; the first of them is always drawn.</param>
/// <param name="HasLivingScenery">Landscapes sway and flow.</param>
public sealed record Detail(float ParticleShare, bool HasTrails, bool HasLivingScenery, bool HasBlur)
{
    public static readonly Detail Full = new(1, true, true, true);

    sealed class Chosen
    {
        public Detail Detail = Full;
    }

    public static Detail Current { get => Host.Current.State<Chosen>().Detail; set => Host.Current.State<Chosen>().Detail = value; }
}
