using System.Numerics;

namespace Mirelglow;

/// <summary>What the message popups have in common.</summary>
static class MessageContents
{
    /// <summary>
    /// Answers the second button's action, or none when there is no such button: then the other one stands in the middle.
    /// </summary>
    public static Action? Fill(IngamePopup popup, LabelWidget? header, Button? confirm, LabelWidget? confirmLabel,
        string text, string secondText, Action? second)
    {
        header?.Text = text;
        if (second == null || secondText == "")
        {
            if (confirm != null) confirm.Owner.Active = false;
            if (popup.CloseButton.Alive()?.Owner is { } close)
                close.LocalPosition = new Vector3(0, close.LocalPosition.Y, close.LocalPosition.Z);
            return null;
        }
        confirmLabel?.Text = secondText;
        return second;
    }
}
