using System.Numerics;

namespace Mirelglow;

// Steps in which somebody speaks.
public sealed partial class Overlay
{
    public required ReplicaMotion motion;
    public LabelWidget? uiTitle, uiDescription;
    public SceneObject? titleBackground;
    public Sprite2DWidget? uiImage;

    /// <summary>Holds the line.</summary>
    public SceneObject? uiContainer;

    /// <summary>The two ways on: a button, and the hint that any press will do.</summary>
    public Button? closeCross;
    public LabelWidget? closeText;
    public bool showImage = true, showTitle = true;

    /// <summary>The first replica slides in.</summary>
    [NotStored] public bool animate = true;

    CharacterQuoteRecord[] records = [];
    int replicaNextI;

    bool ShowsClickHint => records.Length > 0 && closeText is { ActiveAndEnabled: true };

    /// <summary>Points at a part of the interface, and speaks of it.</summary>
    /// <param name="records">Without any, those of the step before go on.</param>
    public void UiTarget(Action? onClose, SceneObject? go, string? allowedElement, string? requiredElement, TutorialArrowDirection arrowDir,
        params CharacterQuoteRecord[]? records)
    {
        BeginStep(onClose);
        PointAt(go, arrowDir);
        allowedUiElement = allowedElement;
        requiredUiElement = requiredElement;
        Hold(records);
        if (this.records.Length > 0 && closeCross != null && closeText != null)
        {
            closeText.Owner.Active = clickAnywhere;
            closeCross.Owner.Active = !clickAnywhere && allowedElement == null;
            closeCross.OnClick.Set(ShowNextReplica);
        }
        ShowNextReplica();
    }

    /// <summary>Points at the middle of the view, and speaks of it.</summary>
    public void WorldTarget(Action? onClose, string? requiredElement, params CharacterQuoteRecord[]? records)
    {
        BeginWorldStep(requiredElement, onClose);
        Hold(records);
        SetWorldArrow();
        nextButton?.OnClick.Set(GoOn);
        nextButton?.Owner.Active = requiredElement == null && records is { Length: > 0 };
        ShowNextReplica();
    }

    // From now on the next button also serves steps that have only a text.
    void GoOn()
    {
        if (uiPanel is { Active: true }) ShowNextReplica();
        else Remove("");
    }

    void Hold(CharacterQuoteRecord[]? replicas)
    {
        closeText?.Owner.Active = false;
        closeCross?.Owner.Active = false;
        uiPanel?.Active = replicas is { Length: > 0 };
        if (replicas is not { Length: > 0 }) return;
        (records, replicaNextI) = (replicas, 0);
        uiContainer?.Active = true;
    }

    // What the player is asked to press is not there: its popup was closed in the moment before the step.
    void OfferWayOut()
    {
        if (closeCross is { Owner.Active: false } && uiPanel is { ActiveInTree: true } && allowedUiElement != null && !clickAnywhere
            && !IsArrowOnItsWay && Focus == null) closeCross.Owner.Active = true;
    }

    /// <summary>After the last one the lesson ends. A step without any only points.</summary>
    public void ShowNextReplica()
    {
        RaiseChange();
        if (records.Length == 0 || replicaNextI > 0 && !motion.canSwitchReplica) return;
        if (replicaNextI >= records.Length)
        {
            FinishTutorial();
            return;
        }
        var record = records[replicaNextI];
        if (replicaNextI++ > 0) motion.Switch(record.charId, () => Show(record));
        else
        {
            Show(record);
            motion.Begin(record.charId, animate);
        }
    }

    void Show(CharacterQuoteRecord record)
    {
        SetImage(record.charId, record.faceId);
        SetTitle(record.charId);
        SetDescriptionByKey(record.quoteId);
    }

    public void SetImage(CharacterKind charId, Face faceId)
    {
        if (uiImage != null && Replicas.Picture(charId, faceId) is { } picture)
            (uiImage.Owner.Active, uiImage.Sprite) = (showImage, picture);
    }

    public void SetTitle(CharacterKind charId)
    {
        titleBackground?.Active = showTitle;
        SetTitleByText(CitybuilderInterface.GetCharacterName(charId));
    }

    public void SetTitleByText(string text)
    {
        if (uiTitle != null) (uiTitle.Text, uiTitle.Owner.Active) = (text, true);
    }

    public void SetDescriptionByKey([TextKey] string key)
    {
        if (uiDescription != null) (uiDescription.Text, uiDescription.Owner.Active) = (Replicas.Text(key), true);
    }

    /// <summary>Moves the panel from the place that it finds by itself, and sizes it. Zero keeps either.</summary>
    public void AdjustPanels(int panelInt, Vector2 position, Vector2 size)
    {
        if (uiPanel == null) return;
        if (position != Vector2.Zero) uiPanel.LocalPosition = new Vector3(position, 0);
        if (size != Vector2.Zero) uiPanel.Get<SpriteWidget>()?.Size = Vector2.Truncate(size);
    }
}
