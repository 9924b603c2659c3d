using System.Numerics;

namespace Mirelglow;

/// <summary>A finished building on its slot.</summary>
public sealed class Building : Component
{
    const float FirstStagePercent = 2, SecondStagePercent = 50, LastStagePercent = 99;

    public BuildingKind buildingKind;
    /// <summary>A producer's stock as it grows, and the sign that says how much it is.</summary>
    public SceneObject? stage1, stage2, stage3, plate;
    /// <summary>Counts the stock, or the letters that wait at the post.</summary>
    public TextLabel? Label;
    /// <summary>What gives a start at a tap, and what is heard then.</summary>
    public SceneObject? picture;
    public AudioClip? voice;

    int shownCount = -1;

    protected override void OnCreated() => ShowProgressGathering(0, 0);

    protected override void OnFrame()
    {
        if (buildingKind == BuildingKind.WoodenSign) ShowCount(The.progress?.mailbox.Count() ?? 0);
    }

    /// <param name="count">What a tap would collect now.</param>
    public void ShowProgressGathering(float percent, int count)
    {
        if (buildingKind is BuildingKind.Sawmill or BuildingKind.StoneQuarry or BuildingKind.IronMine or BuildingKind.CoalMine)
            ShowCount(count);
        stage1?.Active = percent is >= FirstStagePercent and < SecondStagePercent;
        stage2?.Active = percent is >= SecondStagePercent and < LastStagePercent;
        stage3?.Active = percent >= LastStagePercent;
        plate?.Active = percent >= FirstStagePercent;
    }

    void ShowCount(int count)
    {
        if (Label == null || count == shownCount) return;
        Label.Owner.Active = count > 0;
        Label.SetText(shownCount = count);
    }

    /// <summary>Answers a tap.</summary>
    public void Greet()
    {
        SoundUtils.PlaySound(voice);
        if (picture == null) return;
        ValueTween.StopAll(picture);
        picture.LocalScale = Vector3.One;
        ValueTween.PunchScale(picture, new Vector3(0.08f, -0.1f, 0), 0.7).RealTime();
    }
}

/// <summary>A building site on its slot.</summary>
public sealed class BuildingConstruction : Component
{
    public required SpriteRenderer picture;

    public void Show(Sprite? site) => picture.Sprite = site;
}
