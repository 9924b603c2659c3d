namespace Glow;

public sealed partial class Host
{
    /// <summary>Called for every new host before it runs: the game brings its content and its scenes.</summary>
    public static Action<Host>? Prepare { get; set; }

    /// <summary>Takes assets, templates and scenes from the folder. Those of its scenes that are named here come first in the list, in this order.</summary>
    public void Use(ContentFolder content, params string[] firstScenes)
    {
        Assets.Sources.Add(content);
        // Without a window nobody waits for pictures, and a test counts frames, not the time of workers.
        bool needsPictures = Platform is not MemoryPlatform;
        if (needsPictures) content.ReadPicturesAhead();
        string[] scenes = [.. content.Scenes];
        foreach (string scene in firstScenes.Intersect(scenes).Union(scenes))
            Stage.Add(scene, () => content.BuildScene(scene), needsPictures ? () => content.PreloadScene(scene) : null, $"scenes/{scene}.xml");
        // What only the old scene showed goes when the new one has drawn its own.
        const int FramesUntilDrawn = 120;
        int release = 0;
        Stage.Loaded += (_, _) =>
        {
            content.ReleaseUnused();
            release = Clock.Frame + FramesUntilDrawn;
        };
        Steps.Add(FrameStep.Transfers, () =>
        {
            if (Clock.Frame == release) content.ReleaseUnused();
        });
    }
}
