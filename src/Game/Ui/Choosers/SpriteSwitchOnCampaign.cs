/*
 * When the scene starts, picks the sprite and the one active object that belong to the current
 * campaign's place in two parallel lists.
 */
namespace Mirelglow;

/// <summary>A sprite and an object of its own for each campaign.</summary>
public sealed class SpriteSwitchOnCampaign : Component
{
    public List<Sprite> images = [];
    public Sprite2DWidget? sprite;
    public Button? button;
    public List<SceneObject> enableDisableGO = [];

    protected override void OnSceneStart()
    {
        // A campaign number of 3 gives place 2, the third entry. A place outside the images leaves
        // the sprite alone, but the loop still switches off all objects that don't match.
        int place = EnumHelper.CampaignToInt(The.levelCampaign) - 1;
        if (place >= 0 && place < images.Count) UIUtils.SetSprite2D(sprite, images[place], button);
        for (int i = 0; i < enableDisableGO.Count; i++)
            if (enableDisableGO[i] != null) enableDisableGO[i].Active = i == place;
    }
}
