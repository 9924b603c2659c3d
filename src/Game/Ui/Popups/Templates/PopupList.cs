namespace Mirelglow;

/// <summary>The popups of one subsystem. It stands below the <see cref="PopupManager"/>.</summary>
public sealed class PopupList : Component
{
    public List<PopupPlace> Places = [];

    /// <summary>
    /// These scenes read the templates, and their pictures, soon after they have begun; others when a popup is asked for.
    /// </summary>
    public List<Scenes> ReadAheadIn = [];

    public bool IsReadAhead => ReadAheadIn.Contains(The.scenesLogic.GetCurrentSceneType());

    public string? GetIntegrityCheckError() =>
        Places.Find(place => Assets.Load<IngamePopupGeneral>(place.template)?.GetPopupType().Name != place.popup) is { } wrong
            ? $"the template '{wrong.template}' holds no {wrong.popup}" : null;
}

/// <summary>Where the template of a popup's class stands.</summary>
[Data]
public sealed class PopupPlace
{
    public required string popup;
    [TemplateRef] public required string template;
}
