using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>A page that is added to a running comic, with its balloon.</summary>
public sealed class ComixPage : Component
{
    public SceneObject? Baloon;
}

/// <summary>
/// The pages, frames and balloons of one comic, and the steps that show them. A script strings the steps together;
/// a tap hurries the one that runs. Pages are laid out at twice the size at which they show.
/// </summary>
public abstract partial class ComixAbstract : Component
{
    public const int NoPage = -1, DialogOffsetZ = -30;

    const float LastFadeSeconds = 0.6f;

    public List<SceneObject> comixPages = [];

    /// <summary>By number; where there is no widget, the panel of that number is the frame.</summary>
    public Widget?[] comixFrames = [];
    public List<Panel?> comixFramesPanels = [];
    public List<SceneObject?> dialogBaloons = [];

    [NotStored] public int activePage = NoPage;
    [NotStored] public bool finished;
    [NotStored] public Action? onFinish;

    Typewriter? currentTypewriter;

    /// <summary>Plays the script.</summary>
    public abstract void StartLevelComix();

    /// <summary>After each turn of a page.</summary>
    public virtual void OnCheckSkipStepButton() { }

    public void StartComix(Action? newOnFinish)
    {
        onFinish = newOnFinish;
        StartLevelComix();
    }

    protected override void OnCreated()
    {
        foreach (var balloon in dialogBaloons) RegisterBalloon(balloon);
        foreach (var frame in comixFrames) Hide(frame);
        foreach (var frame in comixFramesPanels) Hide(frame);
        foreach (var page in comixPages) RegisterPage(page);
        LanguageUtils.onLanguageChange += CancelTypewriter;
    }

    protected override void OnSceneStart() => Owner.LocalScale = new Vector3(0.5f, 0.5f, 1);
    protected override void OnDestroyed() => LanguageUtils.onLanguageChange -= CancelTypewriter;

    public void AddPage(ComixPage template)
    {
        var page = AddChild(Owner, template);
        comixPages.Add(page.Owner);
        comixFramesPanels.Add(page.Get<Panel>());
        dialogBaloons.Add(page.Baloon);
        RegisterPage(page.Owner);
        Hide(page.Get<Panel>());
        RegisterBalloon(page.Baloon);
    }

    void RegisterPage(SceneObject page)
    {
        page.Add<BoxCollider>().Size = 2 * new Vector2(GuiBase.GetUIRootWidth(), GuiBase.GetUIRootHeight());
        OnRelease(page, SkipComixStep);
        page.Active = false;
    }

    static void RegisterBalloon(SceneObject? balloon)
    {
        if (balloon == null) return;
        balloon.LocalPosition += new Vector3(0, 0, DialogOffsetZ);
        balloon.Active = false;
    }

    // A frame that is merely switched off would still show the widgets below it.
    static void Hide(Region? frame) => frame?.Alpha = 0;

    public static void OnRelease(SceneObject target, Action action) => PointerListener.On(target).Pressed += isDown =>
    {
        if (!isDown) action();
    };

    public SceneObject? GetFrameTransform(int frameNr) => GetFrame(frameNr)?.Owner;

    Region? GetFrame(int frameNr) =>
        (Region?)comixFrames.ElementAtOrDefault(frameNr).Alive() ?? comixFramesPanels.ElementAtOrDefault(frameNr).Alive();

    public void SetTypewriter(Typewriter effect)
    {
        CancelTypewriter();
        currentTypewriter = effect;
    }

    /// <summary>The text that is being written stands there at once.</summary>
    public void CancelTypewriter()
    {
        if (currentTypewriter.Alive() is { } writer)
        {
            writer.Enabled = false;
            Destroy(writer);
        }
        currentTypewriter = null;
    }

    /// <summary>The last page fades, and <see cref="onFinish"/> runs, once.</summary>
    public void Finish()
    {
        if (finished) return;
        finished = true;
        StartRoutine(FinishRoutine());
    }

    IEnumerator FinishRoutine()
    {
        yield return ShowPage(NoPage, LastFadeSeconds, alpha: true);
        onFinish?.Invoke();
        StopAllRoutines();
    }
}
