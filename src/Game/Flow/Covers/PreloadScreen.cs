using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>
/// What covers the screen while one scene replaces another. It outlives both, takes every press and key, has the new scene loaded
/// once it covers all, and uncovers it half a second after it has come.
/// </summary>
/// <remarks>Only an advertisement may lie over it, and is asked first.</remarks>
[HookOrder(-90)]
public abstract class PreloadScreen : Component
{
    const int UncoverMilliseconds = 500;

    /// <summary>What was asked for last; an overlay loads what stands here when it has covered the screen.</summary>
    sealed class Request
    {
        public PreloadScreen? Prefab, Instance;
        public int SceneIndex = -1;
        public string Scene = "";
        public Action? OnComplete;
        public Action<float>? SetProgress;

        /// <summary>Nobody has begun to load it.</summary>
        public bool IsNew;
    }

    static Request Shared => Host.Current.State<Request>();

    /// <summary>The overlay that exists now.</summary>
    public static PreloadScreen? instance => Shared.Instance.Alive();
    public static PreloadScreen? prefab { get => Shared.Prefab.Alive(); set => Shared.Prefab = value; }
    public static int sceneToLoadIndex => Shared.SceneIndex;
    public static string sceneToLoad => Shared.Scene;

    /// <summary>It covers the screen or is about to.</summary>
    protected bool animationStarted { get; private set; }

    /// <summary>The panel that holds all of the cover.</summary>
    protected Panel Panel => Owner.InChildren<Panel>(inactiveToo: true) ?? throw new InvalidOperationException($"{this} has no panel.");

    /// <summary>The window in the interface's units.</summary>
    protected Vector2 ScreenSize => Panel.Owner.InParents<UiRoot>(inactiveToo: true)!.Size;

    public static void Load(int sceneIndex, Action? onComplete = null, Action<float>? setProgress = null) =>
        Load(sceneIndex, "", onComplete, setProgress);

    public static void Load(string scene, Action? onComplete = null, Action<float>? setProgress = null) =>
        Load(-1, scene, onComplete, setProgress);

    static void Load(int sceneIndex, string scene, Action? onComplete, Action<float>? setProgress)
    {
        var request = Shared;
        request.SceneIndex = sceneIndex;
        request.Scene = scene;
        request.OnComplete = onComplete;
        request.SetProgress = setProgress;
        request.IsNew = true;
        if (instance == null && PrefabExists()) Spawn(prefab!);
        if (instance is { } overlay) overlay.StartAnimation();
        else LoadStarted();
    }

    /// <summary>Whether there is a template to cover the screen with.</summary>
    public static bool PrefabExists()
    {
        if (prefab == null) prefab = GuiSettings.instance?.preloadScreenPrefab;
        return prefab != null;
    }

    public static bool IsShown() => instance != null;

    /// <summary>The screen is covered: the scene flow loads what was asked for last.</summary>
    public static void LoadStarted()
    {
        Shared.IsNew = false;
        // A load that does not start brings no new scene, and with it nobody to uncover the old one.
        if (!The.scenesLogic.LoadScene(Shared.SetProgress ?? SetPreloadProgress, sceneToLoad, sceneToLoadIndex)) instance?.EndAnimation();
    }

    /// <summary>Loads what was asked for last by itself, without the scene flow. For the caller to start as a routine.</summary>
    public static IEnumerator LoadLevelAdd()
    {
        SetPreloadProgress(0);
        string scene = sceneToLoadIndex < 0 ? sceneToLoad : Stage.All.ElementAtOrDefault(sceneToLoadIndex)?.Name ?? "";
        if (Stage.LoadSceneAsync(scene) is not { } load) yield break;
        while (!load.IsReady)
        {
            SetPreloadProgress(load.Progress);
            yield return null;
        }
        SetPreloadProgress(1);
        yield return load;
    }

    public static void SetPreloadProgress(float progress) => instance?.SetProgress(progress);

    protected override void OnCreated()
    {
        Shared.Instance = this;
        KeepAcrossScenes(Owner);
        AddInputBlocker();
        Stage.Loaded += OnLevelWasLoadedNew;
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Shared.Instance, this)) Shared.Instance = null;
        Stage.Loaded -= OnLevelWasLoadedNew;
    }

    protected override void OnFrame() => Keys.UseAll();

    void AddInputBlocker()
    {
        var parent = Panel.Owner;
        var blocker = new SceneObject("DisableCollider", parent) { Layer = parent.Layer };
        blocker.Add<BoxCollider>();
        var widget = blocker.Add<EmptyWidget>();
        (widget.Depth, widget.FitCollider) = (50000, true);
        widget.AnchorTo(parent);
        widget.ResetAndUpdateAnchors();
    }

    public void StartAnimation()
    {
        if (animationStarted) return;
        animationStarted = true;
        _StartAnimation();
    }

    public void EndAnimation()
    {
        CancelCalls(EndAnimation);
        if (!animationStarted) return;
        if (Shared.IsNew)
        {
            // Asked for while the screen was covered for another scene: it stays covered until this one has come.
            LoadStarted();
            return;
        }
        animationStarted = false;
        _EndAnimation();
    }

    /// <summary>Uncovers after so many scaled seconds.</summary>
    public void SetEndTimeout(float seconds) => CallLater(EndAnimation, seconds);

    /// <summary>All is uncovered.</summary>
    public void LoadFinished()
    {
        Shared.OnComplete?.Invoke();
        Destroy(Owner);
    }

    /// <summary>Covers the screen, then calls <see cref="LoadStarted"/>.</summary>
    protected abstract void _StartAnimation();

    /// <summary>Uncovers the screen, then calls <see cref="LoadFinished"/>.</summary>
    protected abstract void _EndAnimation();

    protected abstract void _SetProgress(float progress);

    public virtual void SetProgress(float progress) => _SetProgress(progress);

    public virtual void SetAvgProgressFromTwoSources(float first, float second) => _SetProgress((first + second) * 0.5f);

    protected virtual void OnLevelWasLoadedNew(SceneEntry scene, SceneMode mode) =>
        UIUtils.SetTimeout(() => this.Alive()?.EndAnimation(), UncoverMilliseconds, "PreloadScreenEndAnimation");

    /// <summary>Far from every scene, with its own camera.</summary>
    protected void Detach()
    {
        Owner.MoveToRoot();
        KeepAcrossScenes(Owner);
        Owner.LocalPosition = UIUtils.CoverPlace;
    }
}
