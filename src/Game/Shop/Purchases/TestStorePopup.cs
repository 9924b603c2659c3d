namespace Mirelglow;

/// <summary>The test store's question. It says what would be charged and that nothing is; closing it buys nothing.</summary>
public sealed class TestStorePopup : IngamePopup
{
    public required SpriteWidget picture;
    public required LabelWidget goods, price;
    public required Button confirmButton, refuseButton;

    public static TestStorePopup? ShowPopup(Order order, Action confirmed, Action refused)
    {
        if (PrefabLibrary.GetPreloadedPopup<TestStorePopup>() is not { } popup) return null;
        (popup.picture.SpriteName, popup.goods.Text) = order.Describe();
        popup.price.Text = order.Price;
        popup.confirmButton.OnClick.Set(() => popup.Answer(confirmed));
        popup.refuseButton.OnClick.Set(() => popup.Answer(refused));
        popup.StartAnimation();
        return popup;
    }

    // The automatic player presses the default button, and must buy nothing.
    public override bool AutofocusSetFromCode() => true;

    void Answer(Action answer)
    {
        if (TryClose()) answer();
    }
}
