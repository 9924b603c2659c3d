namespace Mirelglow;

/// <summary>Hands a click on its object to one owner.</summary>
sealed class ClickAction : Component, IClickListener
{
    public Action? Action { get; set; }

    void IClickListener.OnClick() => Action?.Invoke();
}
