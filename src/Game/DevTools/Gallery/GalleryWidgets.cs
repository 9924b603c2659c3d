/*
 * Sets the widgets going without a board or a running game behind them. OnCreated loads the levels
 * and makes the first one current, so both are there when OnSceneStart goes through the exhibits
 * and makes the calls each one needs. ShowScore takes a score from the level itself, and Convert
 * carries the look of two kit widgets over to their canvas counterparts.
 */
namespace Mirelglow;

/// <summary>Gives the exhibits of the widgets' gallery the calls that a screen would give them.</summary>
public sealed class GalleryWidgets : Component
{
    protected override void OnCreated()
    {
        AllLevels.InitializeLevels();
        The.levelAbstract = AllLevels.FindLevel(1);
    }

    protected override void OnSceneStart()
    {
        Exhibit<PanelDecoration>().ApplyGuiSettings();
        Exhibit<PanelFooter>().TryAddDecorations();
        Exhibit<DropDown>().OnClick();
        Exhibit<ToggleList>().Add([Owner.Child("Dots/First")!, Owner.Child("Dots/Second")!, Owner.Child("Dots/Third")!]);
        Exhibit<RadialTransformPosition>().RealignButtons(forced: true);
        Exhibit<Sprite2DList>().SetSprite("icon-key");
        Exhibit<CanvasImage>().Sprite = Exhibit<canvasAtlas>().GetSprite("icon-cup");
        Exhibit<VideoControl>().PlayVideo();
        Exhibit<RaceSelector>().SetAllowedRaces(Races.Choices());
        Exhibit<TutorialScreenUniversal>().SetTutorialKind(TutorialKind.CageTutorial);
        var ring = Exhibit<ProgressBarRadial>();
        // The tween counts from 0 to 1 and the ring in hundredths, so a quarter of the time shows
        // 25.
        TweenDelegate.Begin(ring.Owner, 3, (done, _) => ring.ShowProgress(100 * done)).Style = PlayStyle.Loop;
        var sum = Exhibit<AccumulatedNumber>();
        // The progress of the tween is ignored: it serves as a clock that adds one at each step,
        // so the sum depends on the number of steps and not on the seconds alone.
        TweenDelegate.Begin(sum.Owner, 5, (_, _) => sum.Add(1));
        ShowScore(Exhibit<ScorePanelCityBuilder>());
        Exhibit<CandyMovementTarget>().IncCollected(3);
        Convert(Owner.Child("Converted/Kit")!, Owner.Child("Converted/Canvas")!);
        // The list has to be in the library before the next line asks it for a face by name.
        PrefabLibrary.Add(Exhibit<PrefabConfigList>(), null);
        Owner.Child("Brought/Face")!.Get<Sprite2DWidget>()!.Sprite = PrefabLibrary.GetFace("icon-key");
    }

    // There is no board to ask here.
    static void ShowScore(ScorePanelCityBuilder panel)
    {
        // Label and stars get the same number, taken from the level's own demands, so they agree
        // whatever level is current.
        int score = panel.currentLevel!.GetNeededScoreFor(2);
        panel.score!.Text = $"{score}";
        panel.SetStarsActive(panel.currentLevel, score, animated: false);
    }

    /// <summary>
    /// Both parents need a child "Heart" and a child "Word" with the matching widgets; a missing
    /// one ends in a null error. The kit side is only read, and the canvas side takes over sprite,
    /// size, type, text, alignment, outline and depth.
    /// </summary>
    static void Convert(SceneObject kit, SceneObject canvas)
    {
        var (heart, image) = (kit.Child("Heart")!.Get<SpriteWidget>()!, canvas.Child("Heart")!.Get<CanvasImage>()!);
        image.Sprite = AtlasConverter.GetSpriteFromName(heart.SpriteName);
        AtlasConverter.SetSameSize(image.Get<CanvasPlace>()!, heart);
        AtlasConverter.SetSameType(image, heart);
        var (word, text) = (kit.Child("Word")!.Get<LabelWidget>()!, canvas.Child("Word")!.Get<CanvasText>()!);
        text.Text = word.Text;
        AtlasConverter.SetSameAligment(text, word);
        AtlasConverter.GetOutline(text).EffectTop = word.Style.EffectTop;
        AtlasConverter.SetDepth(text.Owner, word);
    }

    T Exhibit<T>() where T : Component => InChildren<T>(inactiveToo: true)!;
}
