namespace Mirelglow;

/// <summary>Shows one of the player's volumes, and changes it with a slider or a button that mutes. Either may be missing.</summary>
public abstract class AbstractVolumeSlider : Component
{
    /// <summary>The sign on the button; without one the button's own picture changes.</summary>
    public SpriteWidget? icon;
    /// <summary>None: the one on this object.</summary>
    public ProgressBar? slider;

    protected virtual ProgressBar? GetSlider() => slider.Alive();
    protected virtual void SetSlider(ProgressBar? found) => slider = found;
    protected abstract Button? GetToggleButton();
    protected abstract void ToggleVolume();
    protected abstract void SetVolume(float volume);

    /// <summary>What the slider shows.</summary>
    protected abstract float ShownVolume { get; }
    protected abstract bool IsMuted { get; }
    /// <summary>The picture's name without "-on" or "-off".</summary>
    protected abstract string IconName { get; }

    protected virtual void DefaultFill()
    {
        if (GetSlider() == null) SetSlider(Get<ProgressBar>());
    }

    protected override void OnCreated()
    {
        DefaultFill();
        GetToggleButton()?.OnClick.Set(() =>
        {
            ToggleVolume();
            Sync();
        });
        GetSlider()?.OnChange.Set(() =>
        {
            SetVolume(GetSlider()!.Value);
            Sync();
        });
        Sync();
    }

    protected override void OnEnabled() => Sync();

    public void Sync()
    {
        if ((icon.Alive()?.Owner ?? GetToggleButton()?.Owner) is { } shown)
            UIUtils.SetSpriteName(shown, IconName + (IsMuted ? "-off" : "-on"));
        // Silently: a value that the slider reports back would be scaled twice.
        GetSlider()?.SetSilently(ShownVolume);
    }
}
