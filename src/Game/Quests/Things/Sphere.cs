namespace Mirelglow;

/// <summary>Gives a whole map one of two looks, by the player's level, by quests, or as the story says.</summary>
public sealed class Sphere : Component
{
    /// <summary>The looks of a round map, whose sky the renderer draws.</summary>
    public Material[] materials = [];
    public MeshRenderer? renderer;

    /// <summary>The second look of a flat map: see <see cref="PlaceView.Set"/>.</summary>
    public string placeSwitch = "";

    /// <summary>The second look shows while the last of these is in that state.</summary>
    public List<EQuestType> forQuest = [];
    public QuestConditionState showIf;

    /// <summary>From 1 on it decides in place of the quests: the second look shows after this level, or before it.</summary>
    public int level;
    public bool switchBefore;

    /// <summary>The story has spoken, so the rules for the scene's start keep quiet.</summary>
    [NotStored] public bool manualSwitch;

    public static Sphere? instance => Current<Sphere>.Value;

    protected override void OnCreated() => Current<Sphere>.Value = this;

    protected override void OnSceneStart()
    {
        if (manualSwitch) return;
        int reached = ProgressLogic.GetMaxUnlockedLevelAndCampaign()?.GetTotalIndex() ?? 1;
        if (level < 1) Check();
        else if (switchBefore ? level > reached : level < reached) Show(1);
    }

    public void Check()
    {
        if (forQuest.Count == 0 || showIf == QuestConditionState.FinishedAndResulted) return;
        Show(switchBefore || ShowConditions.Holds(forQuest[^1], showIf) ? 1 : 0);
    }

    public void Switch(int material)
    {
        manualSwitch = true;
        Show(material);
    }

    void Show(int look)
    {
        if (renderer != null && look < materials.Length) renderer.SharedMaterial = materials[look];
        if (placeSwitch != "") PlaceView.InScene?.Set(placeSwitch, look == 1);
    }
}
