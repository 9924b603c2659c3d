namespace Mirelglow;

/// <summary>A piece of the dark in which a lesson leaves all but its squares. It falls and lifts gently.</summary>
public sealed class LessonDark : Component
{
    const float FadeSeconds = 0.25f, Strength = 0.86f;

    public required SpriteRenderer picture;
    /// <summary>Is destroyed once it has lifted, instead of being switched off.</summary>
    public bool isUsedOnce;

    float share;
    bool isLifting;

    public void Fall() => (isLifting, Owner.Active) = (false, true);

    public void Lift()
    {
        isLifting = true;
        if (share == 0) End();
    }

    protected override void OnEnabled() => Paint();

    protected override void OnLateFrame()
    {
        if (share == 1 && !isLifting) return;
        share = Math.Clamp(share + (isLifting ? -1 : 1) * (float)Clock.RealDelta / FadeSeconds, 0, 1);
        Paint();
        if (isLifting && share == 0) End();
    }

    void Paint() => picture.Color = new Color(1, 1, 1, Strength * share);

    void End()
    {
        if (isUsedOnce) Destroy(Owner);
        else Owner.Active = false;
    }
}
