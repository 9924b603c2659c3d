namespace Mirelglow;

/// <summary>Shows what can lie between two scenes: a cover, behind which this scene opens once more, or a thing that waits here unseen.</summary>
public sealed class SampleCover : Component, IClickListener
{
    public PreloadScreen? cover;
    public SceneObject? thing;
    public LabelWidget? label;

    protected override void OnCreated() => label?.Text = cover != null ? cover.GetType().Name : thing!.Name;

    public void OnClick()
    {
        if (cover == null)
        {
            thing!.Active = true;
            return;
        }
        // The way between the game's scenes knows only those that the configuration names.
        var scenes = The.config.scenesConfig!.scenes;
        if (!scenes.Exists(scene => scene.sceneName == Stage.ActiveName)) scenes.Add(new SceneConfig { sceneName = Stage.ActiveName });
        if (cover is DoorsPreloadScreen) OfferAd();
        PreloadScreen.prefab = cover;
        PreloadScreen.Load(Stage.ActiveName);
    }

    // The game's own doors are known, but not that an advertisement keeps them shut for a while.
    static void OfferAd()
    {
        const VideoAdsPlace Place = VideoAdsPlace.LoadingScreen;
        EngineAdManager.SetConfig(EnumText.Name(Place), new VideoAdEvent
        {
            place = EnumText.Name(Place), startTo = long.MaxValue, adType = AdType.IronSource, limitAtOnce = 3,
        });
        EngineAdManager.TryPreloadAd([Place]);
    }
}
