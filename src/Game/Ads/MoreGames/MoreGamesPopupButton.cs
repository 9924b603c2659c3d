/*
 * Fills one button of the popup with a game's picture and link, and finds its place in the grid
 * from its index.
 */
using System.Numerics;

namespace Mirelglow;

public sealed class MoreGamesPopupButton : Component
{
    const int Columns = 3, Spacing = 300;

    public required TextureWidget uiTexture;
    public required Button button;

    public void Init(HouseAdInfo info, int index)
    {
        Log.Info("Banner:" + info.blink);
        Owner.Active = true;
        // Index 4 is column 1 of row 1, so (300, -300).
        Owner.LocalPosition = new Vector3(index % Columns * Spacing, -(index / Columns) * Spacing, 0);
        uiTexture.Texture = info.bannerimg;
        button.OnClick.Set(() => Utils.OpenURL(info.blink));
    }
}
