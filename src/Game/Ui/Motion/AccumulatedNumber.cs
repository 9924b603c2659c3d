/*
 * Sums gains into one floating text and restarts its one-second life with each Add.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A floating number that stays and grows while gains follow each other within a second.</summary>
public sealed class AccumulatedNumber : Component
{
    const float StaySeconds = 1;

    public string format = "-{0:0.}";
    [NotStored] public float number;
    [NotStored] public TextAnimation? textAnimation;

    protected override void OnCreated()
    {
        textAnimation = Get<TextAnimation>();
        // A format without a translation is used literally.
        if (Localization.Has(format)) format = Localization.Get(format);
    }

    public void Add(float add)
    {
        number += add;
        if (textAnimation.Alive() is not { } text) return;
        // The logarithm needs a positive number. 5 gives size 20, 10 gives 25 and 40 gives 35.
        if (number > 0) text.SetFontSize(MathF.Log2(number / 5) * 5 + 20);
        text.destroyTimer = new Timer(StaySeconds);
        text.SetText(string.Format(Numbers.InTexts, format, number), resetAlpha: true);
    }

    /// <summary>
    /// Also true before the first Add, while no timer is set.
    /// </summary>
    public bool IsExpired => textAnimation.Alive()?.destroyTimer is null or { IsEnded: true };

    public void UpdatePosition(Vector3 position) => textAnimation.Alive()?.UpdateInitialPosition(position);
}
