namespace Glow;

public sealed partial class Host
{
    /// <summary>Called for every new host before it runs: the game brings its content and its scenes.</summary>
    public static Action<Host>? Prepare { get; set; }

    /// <summary>
    /// Takes assets, templates and scenes from the folder. Those of its scenes that are named here come first in the list, in this order.
    /// </summary>
    public void Use(ContentFolder content, params string[] firstScenes)
    {
        Assets.Sources.Add(content);
        // Without a window nobody waits for pictures, and a test counts frames, not the time of workers.
        bool needsPictures = Platform is not MemoryPlatform;
        if (needsPictures) content.ReadPicturesAhead(State<SceneView>());
        string[] scenes = [.. content.Scenes];
        foreach (string scene in firstScenes.Intersect(scenes).Union(scenes))
            Stage.Add(scene, () => content.BuildScene(scene), needsPictures ? () => Preload(scene) : null,
                content.ScenePath(scene) + ".xml");
        KeepMemoryLow(content, Platform as DesktopPlatform);

        float Preload(string scene) => content.PreloadScene(scene, SceneView.Current.IsSmall);
    }

    void KeepMemoryLow(ContentFolder content, DesktopPlatform? desktop)
    {
        // What only the old scene, its cover or a popup showed goes when it has not been drawn for so long.
        const int FramesUnseen = 120;
        int nextRelease = 0;
        bool isFirstScene = true;
        Stage.Loaded += (_, _) =>
        {
            Release();
            if (desktop != null && !isFirstScene) LeaveSceneBehind();
            isFirstScene = false;
        };
        Steps.Add(FrameStep.Transfers, () =>
        {
            if (Clock.Frame >= nextRelease) Release();
        });

        void Release()
        {
            content.ReleaseUnused();
            desktop?.ReleaseUnused();
            nextRelease = Clock.Frame + FramesUnseen;
        }

        // Takes some hundredths of a second, which nobody sees behind the cover.
        static void LeaveSceneBehind()
        {
            GlyphAtlas.Current.Shrink();
            SystemMemory.GiveBack();
        }
    }
}
