using System.Numerics;

namespace Mirelglow;

/// <summary>What an ingredient does to the brew.</summary>
[Data]
public sealed class IngredientKindPrefab
{
    public CollectibleKind spellKind;
    /// <summary>Floats in the cauldron until the next one comes.</summary>
    public SceneObject? ob;
    public Color color = Color.White;
}

/// <summary>The cauldron. It takes ingredients, dragged or thrown, and asks for the brew when the last has been dragged in.</summary>
public sealed class IngredientController : Component, IDropListener
{
    const float ColorSeconds = 0.5f, GulpSeconds = 0.6f;
    static readonly Vector3 gulp = new(0.09f, -0.09f, 0), highFlame = new(1.2f, 1.45f, 1);

    public List<IngredientKindPrefab> spellKindPrefabs = [];
    public SceneObject? onSuccessSceneObject, overflowParticles, initialSceneObject;
    /// <summary>Milliseconds.</summary>
    public int timeoutBeforeCompletition = 1000, timeoutAfterLastAddedItem = 1000;
    public bool recipeAvailable;
    /// <summary>Ingredients that are not in yet.</summary>
    public int amountToConsume;
    public PotionPanel? potionPanel;
    /// <summary>Shows how to drag, until the first ingredient is in.</summary>
    public SceneObject? tutorial;
    public EQuestType[] tutorialQuests = [], overflowQuests = [];

    public SceneObject? pot, fire;
    /// <summary>All that has the colour of the brew.</summary>
    public List<SceneObject> tinted = [];
    public AudioClip? fireSound;

    void IDropListener.OnDrop(SceneObject dropped)
    {
        if (!recipeAvailable || potionPanel is not { TakesInput: true } panel || dropped.Get<Ingredient>() is not { } ingredient) return;
        if (!panel.Fits())
        {
            panel.Refuse();
            return;
        }
        panel.PutIn(ingredient);
        if (amountToConsume > 0) return;
        UIUtils.SetTimeout(() => this.Alive()?.Boil(), timeoutAfterLastAddedItem, "WaitForRecipeLastObjectActions");
        UIUtils.SetTimeout(() => panel.Alive()?.Consume(), timeoutBeforeCompletition + timeoutAfterLastAddedItem,
            "WaitForRecipeLastObjectActions");
    }

    public void Take(CollectibleKind kind)
    {
        amountToConsume--;
        HideHint();
        ShowInside(kind);
        if (spellKindPrefabs.Find(entry => entry.spellKind == kind) is { } look) Tint(look.color);
        Gulp();
    }

    public void HideHint() => tutorial?.Active = false;

    public void Boil() => onSuccessSceneObject?.Active = true;

    public void Stoke()
    {
        SoundUtils.PlaySound(fireSound);
        if (fire != null) ValueTween.ScaleTo(fire, highFlame, ColorSeconds).Ease(ValueEase.BackOut);
    }

    /// <summary>The potion is done: all dies down in its colour.</summary>
    public void Settle(Color color)
    {
        overflowParticles?.Active = false;
        onSuccessSceneObject?.Active = false;
        ShowInside(CollectibleKind.None);
        Tint(color);
        Gulp();
        if (fire != null) ValueTween.ScaleTo(fire, Vector3.One, ColorSeconds);
    }

    void ShowInside(CollectibleKind kind)
    {
        initialSceneObject?.Active = false;
        foreach (var entry in spellKindPrefabs) entry.ob?.Active = entry.spellKind == kind;
    }

    void Tint(Color color)
    {
        foreach (var part in tinted) TweenColor.Begin(part, ColorSeconds, color).KeepAlpha = true;
    }

    void Gulp()
    {
        if (pot == null) return;
        ValueTween.StopAll(pot);
        pot.LocalScale = Vector3.One;
        ValueTween.PunchScale(pot, gulp, GulpSeconds);
    }
}
