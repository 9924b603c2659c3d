using System.Collections;

namespace Mirelglow;

/// <summary>A button that opens a sample screen; or shows a sample popup, and comes back when that is closed.</summary>
public sealed class SampleLink : Component, IClickListener
{
    public string scene = PopupSamples.Scene, popup = "";

    /// <summary>Takes the name that the command line knows it by.</summary>
    public LabelWidget? label;

    protected override void OnCreated() => label?.Text = popup == "" ? scene : popup;

    public void OnClick() => CommonScript.StartCoroutine(VisitRoutine(scene, PopupSamples.Find(popup), Stage.ActiveName));

    static IEnumerator VisitRoutine(string scene, Action? showPopup, string home)
    {
        yield return Stage.LoadSceneAsync(scene);
        if (showPopup == null) yield break;
        yield return null;
        showPopup();
        yield return Wait.Until(() => Stage.ActiveName != scene || !IngamePopupGeneral.PopupsShown() && !PreloadScreen.IsShown());
        if (Stage.ActiveName == scene) Stage.LoadScene(home);
    }
}
