using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>
/// A page of the <see cref="CustomContentPopup"/>: a reward comes to the middle of the screen, plainly or in a chest that
/// the player opens. Or a thing of the map flies through the middle to its counter.
/// </summary>
public sealed partial class RewardCollectPopup : Component
{
    const float SecondsOfOpening = 0.7f, SecondsOfSound = 0.3f;
    static readonly Vector3 revealed = new(0, 220, 0);

    /// <summary>What flies.</summary>
    public required SceneObject icon;
    /// <summary>Flies instead when a picture that is asked for by name is that of a thing of the map.</summary>
    public SceneObject? icon2;
    public LabelWidget? countLabel, tapToContinue;
    /// <summary>Shown when the flight has ended.</summary>
    public SceneObject? successParticles;
    public float speed1 = 1;
    public AnimationCurve? animationCurve1, animationCurve2;
    public Vector3 scale = Vector3.One;
    public SceneObject? lootboxObject, objectBeforeActivate, objectAfterActivate;
    /// <summary>Milliseconds from the open chest to the reward.</summary>
    public int animTimeMilis = 500;
    public required WindowBackgroundCloser closer;
    public AudioClip? soundOnColect;
    /// <summary>Shown when a thing of the map sets out.</summary>
    public SceneObject? particles;
    public EaseMethod method;

    /// <param name="posFrom">In the world of the interface.</param>
    public void Sync(Vector3 posFrom, string sprite, float amount, bool useLootboxAnimation)
    {
        bool inChest = useLootboxAnimation && lootboxObject != null;
        tapToContinue?.Owner.Active = false;
        SetSprite(sprite);
        SetCount(amount);
        icon.Active = !inChest;
        lootboxObject?.Active = inChest;
        objectAfterActivate?.Active = false;
        objectBeforeActivate?.Active = true;
        OnTap(inChest ? null : closer.Close);

        var flying = inChest ? lootboxObject! : icon;
        flying.Position = posFrom;
        var flight = FlyIn(flying, Vector3.Zero);
        flight.Curve = animationCurve1;
        flight.OnFinished.SetOnce(() =>
        {
            successParticles?.Active = true;
            if (inChest) AnimateLootbox();
        });
    }

    void SetCount(float amount) => countLabel?.Text = "+" + Numbers.Write(amount);

    // Some boosters have their picture under the bare name.
    void SetSprite(string name)
    {
        if (icon.InChildren<SpriteWidget>(inactiveToo: true) is not { } picture) return;
        picture.SpriteName = name;
        if (Assets.Load<Sprite>(name) == null) picture.SpriteName = name.Replace("Booster", "", StringComparison.Ordinal);
    }

    TweenPosition FlyIn(SceneObject thing, Vector3 place)
    {
        TweenScale.Begin(thing, speed1, scale).from = Vector3.Zero;
        return TweenPosition.Begin(thing, speed1, place);
    }

    void OnTap(Action? action) => closer.Owner.GetOrAdd<ClickAction>().Action = action;

    /// <summary>The chest waits for a tap.</summary>
    public void AnimateLootbox()
    {
        if (tapToContinue != null)
        {
            tapToContinue.Text = Localization.Get("rewardTapToOpen");
            tapToContinue.Owner.Active = true;
        }
        OnTap(() => StartRoutine(AnimateReward()));
    }

    IEnumerator AnimateReward()
    {
        OnTap(null);
        GuiSettings.PlayUiButtonPressSound();
        tapToContinue?.Owner.Active = false;
        if (lootboxObject?.Get<Animator>() is { } animator) animator.SetTrigger("Open");
        else
        {
            objectAfterActivate?.Active = true;
            objectBeforeActivate?.Active = false;
        }
        yield return Wait.For(SecondsOfOpening);
        SoundUtils.PlaySound(soundOnColect);
        yield return Wait.For(SecondsOfSound);
        yield return Wait.ForReal(animTimeMilis / 1000.0);
        icon.LocalPosition = Vector3.Zero;
        icon.Active = true;
        FlyIn(icon, revealed).OnFinished.SetOnce(() => StartRoutine(ShowcaseFlight.StayRoutine(closer.Close)));
    }
}
