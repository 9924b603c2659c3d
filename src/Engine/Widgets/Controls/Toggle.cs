namespace Glow;

/// <summary>On or off. Of the toggles of one group only one is on.</summary>
public class Toggle : Component, IClickListener
{
    /// <summary>0 belongs to no group.</summary>
    public int Group;

    /// <summary>The value when it is created.</summary>
    public bool StartsOn;

    /// <summary>A click may turn the last one of a group off.</summary>
    public bool CanBeNone;

    /// <summary>Shown while the toggle is on; it fades in and out.</summary>
    public Widget? Mark;
    public float FadeSeconds = 0.12f;

    public HandlerList OnChange = new();

    bool on, created;

    /// <summary>The toggle whose change is reported now; game code may set it.</summary>
    public static Toggle? Current { get => Host.Current.State<Senders>().Toggle; set => Host.Current.State<Senders>().Toggle = value; }

    public bool Value { get => created ? on : StartsOn; set => Set(value, tell: true); }

    /// <summary>Changes the value without calling anybody, for settings that would answer themselves.</summary>
    public void SetSilently(bool value) => Set(value, tell: false);

    void IClickListener.OnClick()
    {
        if (Value && Group != 0 && !CanBeNone) return;
        Value = !Value;
    }

    protected internal override void OnCreated()
    {
        created = true;
        on = StartsOn;
        Show(instantly: true);
    }

    void Set(bool value, bool tell)
    {
        if (!created)
        {
            StartsOn = value;
            return;
        }
        if (on == value) return;
        on = value;
        // Their handlers may switch others, and even this one off again.
        while (on && Group != 0 && OtherOfGroup() is { } other) other.Set(false, tell);
        Show(instantly: !ActiveAndEnabled);
        if (!tell) return;
        var before = Current;
        Current = this;
        OnChange.Raise(this);
        Current = before;
    }

    /// <summary>That is on.</summary>
    Toggle? OtherOfGroup()
    {
        foreach (var other in Host.Current.World.Active<Toggle>())
            if (other.on && other != this && other.Group == Group) return other;
        return null;
    }

    void Show(bool instantly)
    {
        if (Mark != null)
        {
            if (instantly) Mark.Alpha = on ? 1 : 0;
            else TweenAlpha.Begin(Mark.Owner, FadeSeconds, on ? 1 : 0);
        }
        Owner.Get<ToggledObjects>().Alive()?.Show(on);
    }
}
