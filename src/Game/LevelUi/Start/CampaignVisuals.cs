/*
 * Turns on the decoration that belongs to the level's campaign and hides the others.
 */
namespace Mirelglow;

/// <summary>Decorations of popups, one for each campaign.</summary>
static class CampaignVisuals
{
    public static void Show(List<SceneObject> decorations, LevelConfigAbstract? level)
    {
        // Campaign 2 shows decorations[1]; 0 matches none.
        int campaign = level?.levelParameters is { } place ? EnumHelper.CampaignToInt(place.campaign) : 0;
        for (int i = 0; i < decorations.Count; i++)
            if (decorations[i] != null) decorations[i].Active = campaign == i + 1;
    }
}
