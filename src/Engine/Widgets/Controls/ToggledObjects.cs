namespace Glow;

/// <summary>Switches objects together with the toggle on the same object.</summary>
public sealed class ToggledObjects : Component
{
    /// <summary>Active while the toggle is on, and while it is off.</summary>
    public List<SceneObject> WhileOn = [], WhileOff = [];

    protected internal override void OnSceneStart()
    {
        if (Owner.Get<Toggle>().Alive() is { } toggle) Show(toggle.Value);
    }

    internal void Show(bool on)
    {
        foreach (var target in WhileOn)
            if (target != null) target.Active = on;
        foreach (var target in WhileOff)
            if (target != null) target.Active = !on;
    }
}
