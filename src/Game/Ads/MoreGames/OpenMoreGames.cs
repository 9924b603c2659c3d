namespace Mirelglow;

/// <summary>A thing in a scene, or in its interface, that shows the maker's other games when it is pressed.</summary>
public sealed class OpenMoreGames : Component, IPressListener
{
    protected override void OnPointerPress() => OnPress(down: true);

    public void OnPress(bool down)
    {
        if (down && !IngamePopupGeneral.PopupsShown()) TarvikPopupMoreGames5.ShowPopup();
    }
}
