using System.Numerics;

namespace Mirelglow;

/// <summary>One button for each pack of the economy. They come in one by one, and sell only once all are there.</summary>
public abstract class PackExchangePopup : RubyExchangePopup
{
    static readonly Vector3 buttonsStart = new(0, 0, -10);

    /// <summary>For whoever tunes the motion: a click plays it again.</summary>
    public Button? animButton;
    /// <summary>Seconds between two buttons, and for each.</summary>
    public float delay = 0.1f, animTime = 0.3f;
    public EaseMethod moveMethod = EaseMethod.EaseOut;

    Vector3[]? places;

    /// <summary>In the order of the packs, and no more than those.</summary>
    protected abstract List<SceneObject> Buttons { get; }
    protected abstract void Fill(int pack);

    /// <summary>From now on its button sells it.</summary>
    protected abstract void Arm(int pack);

    public override bool AutofocusSetFromCode() => true;

    protected override void ManualStart()
    {
        var buttons = Buttons;
        places ??= [.. buttons.Select(static button => button.LocalPosition)];
        for (int i = 0; i < buttons.Count; i++)
        {
            buttons[i].Active = false;
            Fill(i);
        }
        animButton?.OnClick.Set(InitButtons);
    }

    protected void SetLabels(SceneObject button, int amount, int bonus, int rubies)
    {
        button.Child("BonusButton")?.Active = bonus > 0;
        if (bonus > 0) SetLabel(button, "BonusButton/BonusLabel", "+" + Amount(bonus), "bonusLabel not found! moved?!");
        SetLabel(button, "Money", Amount(amount), "Money not found! moved?!");
        SetLabel(button, "PriceButton/ButtonLabel", Rubies(rubies), "buttonLabel not found! moved?!");
    }

    static void SetLabel(SceneObject button, string path, string text, string fault)
    {
        if (button.Child(path)?.Get<LabelWidget>() is { } label) label.Text = text;
        else Log.Error(fault);
    }

    protected override void AfterStartAnimation() => InitButtons();

    public void InitButtons()
    {
        var buttons = Buttons;
        for (int i = 0; i < buttons.Count; i++)
        {
            buttons[i].Get<Widget>()?.Alpha = 0;
            buttons[i].Active = true;
            var move = TweenPosition.Begin(buttons[i], animTime, places![i]);
            move.from = buttonsStart;
            move.Method = moveMethod;
            move.Delay = delay * i;
            var fade = TweenAlpha.Begin(buttons[i], animTime, 1);
            (fade.from, fade.Delay) = (0, delay * i);
            if (i == buttons.Count - 1) fade.OnFinished.SetOnce(ArmAll);
        }
    }

    void ArmAll()
    {
        for (int i = 0; i < places!.Length; i++) Arm(i);
    }
}
