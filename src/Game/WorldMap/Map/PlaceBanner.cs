using System.Numerics;

namespace Mirelglow;

/// <summary>The ribbon with the place's name: it swings in for a moment, and leaves the map free again.</summary>
public sealed class PlaceBanner : Component
{
    const float InSeconds = 0.4f, OutSeconds = 0.35f;

    public float staySeconds = 2;

    /// <summary>How much lower it hangs when it must leave the top of the map free.</summary>
    public float lowerBy = 640;

    public void Show(float delay, bool isLow)
    {
        if (isLow) Owner.LocalPosition -= new Vector3(0, lowerBy, 0);
        Owner.Active = true;
        Owner.LocalScale = Vector3.Zero;
        ValueTween.ScaleTo(Owner, Vector3.One, InSeconds).Ease(ValueEase.BackOut).After(delay);
        ValueTween.FadeTo(Owner, 0, OutSeconds).After(delay + InSeconds + staySeconds).Then(() => Owner.Active = false);
    }

    protected override void OnFrame()
    {
        if (IngamePopupGeneral.PopupsShown()) Owner.Active = false;
    }
}
