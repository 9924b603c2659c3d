namespace Mirelglow;

/// <summary>The bag's page for the spell that the story asks for on this map.</summary>
public sealed class SpellView : Component
{
    public MagicPanel? panelPrefab;
    public SceneObject? haveSpellsContainer, noSpellsContainer;

    protected override void OnCreated() => Show(OpenRecipe.Spells.LastOrDefault());

    public void Show(OpenRecipe? spell)
    {
        haveSpellsContainer?.Active = spell != null;
        noSpellsContainer?.Active = spell == null;
        if (spell == null || panelPrefab == null) return;
        (panelPrefab.quest, panelPrefab.recipe) = spell;
        panelPrefab.Init();
    }
}
