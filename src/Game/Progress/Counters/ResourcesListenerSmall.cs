using System.Numerics;

namespace Mirelglow;

/// <summary>
/// A counter: shows what the player holds of one kind, and a tap on it leads to where there is more. The parts that it
/// shows and hides must be other objects than its own.
/// </summary>
public partial class ResourcesListenerSmall : ResourcesListener
{
    /// <summary>Off: no number while there is nothing.</summary>
    public bool showZeroText = true;
    /// <summary>All that belongs to the countdown.</summary>
    public SceneObject? labelTimer;
    /// <summary>To the next life, or to the end of unlimited ones.</summary>
    public CountDown? labelCountdown;
    public ResourceType ListenerResourceType;
    /// <summary>For a counter of boosters.</summary>
    public SpellKind spellKind;
    /// <summary>With the number's place as {0}; empty shows the number alone.</summary>
    public string Format = "";
    public SpriteWidget? icon;
    public LabelWidget? additionalInfoLabel;
    /// <summary>Shown while the lives are full.</summary>
    public SceneObject? fullObject;

    SpriteWidget? iconGhost;
    Vector3 size;
    NumberLabel? number;

    public override ResourceType GetResourceType() => ListenerResourceType;

    protected override void OnCreated()
    {
        labelSmall ??= Get<LabelWidget>();
        if (labelSmall != null) number = new NumberLabel(labelSmall) { Format = Format };
        size = Owner.LocalScale;
        base.OnCreated();
    }

    /// <summary>Hiding such a part would hide the whole counter.</summary>
    public string? GetIntegrityCheckError() =>
        labelTimer == Owner ? "labelTimer same as transform!"
        : labelSmall?.Owner == Owner ? "labelSmall same as transform!"
        : labelCountdown?.Owner == Owner ? "labelCountdown same as transform!"
        : icon?.Owner == Owner || errorButton?.Owner == Owner ? "icon same as transform!"
        : null;

    public void SetText(string text, bool instant)
    {
        if (number == null) return;
        string shown = number.TextOf(text);
        if (!instant && !number.Shows(shown)) AnimateListener();
        number.Set(shown);
    }

    public void SetText(int value, bool instant)
    {
        if (number == null) return;
        if (!instant && !number.Shows(number.TextOf(value))) AnimateListener();
        if (instant) number.Set(number.TextOf(value));
        else number.RunTo(value);
        if (!showZeroText) labelSmall!.Owner.Active = value != 0;
    }

    /// <summary>What it counts is still on its way here, for so many real seconds.</summary>
    public void Await(double seconds) => number?.Hold(seconds);

    public void SetAdditionalText(string text) => additionalInfoLabel?.Text = text;

    /// <summary>The counter gives a start, and a copy of its icon flies up and away.</summary>
    public override void AnimateListener()
    {
        if (icon == null || !ActiveAndEnabled || labelSmall?.Owner == Owner) return;
        Owner.LocalScale = size * new Vector3(1.2f, 1.2f, 1);
        var settle = TweenScale.Begin(Owner, 1, size);
        settle.Method = EaseMethod.BounceIn;

        if (iconGhost == null) iconGhost = Spawn(icon, icon.Owner.Parent);
        iconGhost.Owner.LocalPosition = icon.Owner.LocalPosition;
        iconGhost.Owner.LocalScale = icon.Owner.LocalScale;
        iconGhost.Alpha = 1;
        TweenScale.Begin(iconGhost.Owner, 1, icon.Owner.LocalScale * 2);
        TweenAlpha.Begin(iconGhost.Owner, 1, 0);
    }
}
