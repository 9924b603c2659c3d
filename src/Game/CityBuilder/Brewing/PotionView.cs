using System.Numerics;

namespace Mirelglow;

/// <summary>A panel for each potion that the story asks for on this map, or a cold cauldron.</summary>
public sealed class PotionView : Component
{
    const float Width = 560;

    public PotionPanel? panelPrefab;
    public SceneObject? table;
    /// <summary>Shown when there is nothing to brew.</summary>
    public LabelWidget? label;
    public SceneObject? sprite;

    [NotStored] public List<PotionPanel> panels = [];

    public void Show(List<OpenRecipe> potions)
    {
        if (label != null) (label.Text, label.Owner.Active) = (Localization.Get("NoPotion"), potions is []);
        sprite?.Active = potions is [];
        if (panelPrefab == null || table == null) return;
        foreach (var (quest, recipe) in potions)
        {
            var panel = AddChild(table, panelPrefab);
            panel.Owner.LocalPosition = new Vector3((panels.Count - (potions.Count - 1) / 2f) * Width / potions.Count, 0, 0);
            panel.Owner.LocalScale = new Vector3(1f / potions.Count, 1f / potions.Count, 1);
            panel.quest = quest;
            panel.recipe = recipe;
            panel.Owner.Active = true;
            panel.Init();
            panels.Add(panel);
        }
    }

    /// <summary>The player leaves; not in the middle of a brew.</summary>
    public void SkipAnimation()
    {
        if (!panels.Exists(static panel => panel.consumed)) IngamePopupGeneral.CloseAll();
    }
}
