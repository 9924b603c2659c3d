namespace Mirelglow;

/// <summary>Softens all that its camera sees while a popup is open. Several popups share one blur.</summary>
public sealed class PostprocessBlur : Component
{
    const float Strength = 5, FadeSeconds = 0.2f;

    public Material? postprocessMaterial;
    float share;
    bool ending;

    /// <summary>Fades out and goes.</summary>
    public void End() => ending = true;

    // It takes over from the popup before, so that the scene is never sharp between them.
    protected override void OnCreated() => share = (Get<Camera>()?.Blur ?? 0) / Strength;

    protected override void OnLateFrame()
    {
        share = Math.Clamp(share + (ending ? -1 : 1) * (float)Clock.RealDelta / FadeSeconds, 0, 1);
        if (ending && share == 0) Destroy(this);
        Apply(this);
    }

    protected override void OnDestroyed()
    {
        share = 0;
        Apply(this);
    }

    static void Apply(PostprocessBlur any)
    {
        if (any.Get<Camera>() is not { } camera) return;
        float most = 0;
        foreach (var component in any.Owner.Components)
            if (component is PostprocessBlur blur) most = Math.Max(most, blur.share);
        camera.Blur = Strength * most;
    }
}
