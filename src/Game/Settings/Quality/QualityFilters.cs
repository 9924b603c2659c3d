namespace Mirelglow;

/// <summary>Something in a scene that follows the level of quality.</summary>
public abstract class QualityDependent : Component
{
    public abstract void CheckFilter();

    protected override void OnCreated()
    {
        QualityDetection.Dependents.Add(this);
        CheckFilter();
    }

    protected override void OnDestroyed() => QualityDetection.Dependents.Remove(this);
}

/// <summary>Its object exists only within a range of levels. Once gone, it stays away until the scene opens again.</summary>
public class QualityFilter : QualityDependent
{
    public Quality MinQuality = Quality.LegacyMobile, MaxQuality = Quality.Fantastic;

    public bool FitQuality(Quality current) => current >= MinQuality && current <= MaxQuality;
    public bool FitMaxAllowedQuality(Quality maxQuality) => maxQuality >= MinQuality;

    public override void CheckFilter()
    {
        if (!FitQuality(QualityLevel.GetLevel())) Destroy(Owner);
    }
}

/// <summary>Its object is shown only within a range of levels.</summary>
public sealed class QualityFilterLossless : QualityFilter
{
    public override void CheckFilter() => Owner.Active = FitQuality(QualityLevel.GetLevel());
}

[Data]
public sealed class QualityLOD
{
    public List<SceneObject> objects = [];
}

/// <summary>Of all objects that it lists, shows those of the present level.</summary>
public class QualityGroup : QualityDependent
{
    /// <summary>One for each level.</summary>
    public List<QualityLOD> Qualities = [];

    protected virtual bool ShowsListed => true;

    public override void CheckFilter()
    {
        var listed = Qualities.ElementAtOrDefault((int)QualityLevel.GetLevel())?.objects ?? [];
        foreach (var part in Qualities.SelectMany(level => level.objects)) part.Active = listed.Contains(part) == ShowsListed;
    }
}

/// <summary>Of all objects that it lists, hides those of the present level.</summary>
public sealed class InversedQualityGroup : QualityGroup
{
    protected override bool ShowsListed => false;
}

[Data]
public sealed class QualtyGroupElement
{
    public required SceneObject Object;
    public Quality MinQuality = Quality.LegacyMobile, MaxQuality = Quality.Fantastic;

    public bool FitQuality(Quality current) => current >= MinQuality && current <= MaxQuality;
}

/// <summary>Shows each of its objects within that one's range of levels.</summary>
public sealed class QualityGroup2 : QualityDependent
{
    public List<QualtyGroupElement> Objects = [];

    public override void CheckFilter()
    {
        foreach (var element in Objects) element.Object.Active = element.FitQuality(QualityLevel.GetLevel());
    }
}
