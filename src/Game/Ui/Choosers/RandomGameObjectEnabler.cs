/*
 * On creation, switches on one entry of a list, drawn to differ from the stored last choice where
 * possible; the other entries keep their state.
 */
namespace Mirelglow;

/// <summary>Switches one of its objects on.</summary>
public sealed class RandomGameObjectEnabler : Component
{
    public SceneObject[] allGameObjects = [];
    public string choiceSaveName = "nonRepeatingRandChoice";
    public int treshold = 100;

    protected override void OnCreated()
    {
        if (allGameObjects.Length == 0) Log.Error($"[{Name}] - No gameObjects to select from !");
        else allGameObjects[FreshChoice.Make(allGameObjects.Length, choiceSaveName, treshold)].Active = true;
    }
}
