using System.Numerics;
using static Mirelglow.Tests.Travel;

namespace Mirelglow.Tests;

public class SampleMapTests
{
    static LevelButtonNew Button(int index, Campaign campaign = SampleLevels.Shown) =>
        WorldMapLogic.instance!.GetLevelButton(new(campaign, index), 0)!;

    static SceneObject HudPart(string path) => WorldMapLogic.instance!.Owner.Child(path)!;
    static float Yaw => Camera.Main!.Owner.Angles.Y;

    static void CloseTop<T>(Host host) where T : IngamePopup
    {
        host.UntilPopup<T>();
        host.Input.Back();
        host.Until(() => IngamePopupGeneral.GetAllPopupCount() == 0);
        host.Run(20);
    }

    static void SeeTheWalk(Host host)
    {
        CloseTop<BonusUnlockedPopup>(host);
        host.Until(() => WorldMapBramblewick.lastSeenLevel == 7 && Map.defaultScrollZoom == 1, 900);
    }

    [Test]
    public void The_scene_s_own_story_is_told_when_asked_for_and_does_not_follow_the_player()
    {
        using var host = Open("SampleWalk", reached: 1);
        SeeTheWalk(host);
        host.Input.Tap(Stage.FindActive("Story")!);
        CloseTop<ConfirmPopup>(host);
        Stage.LoadScene("Map3");
        host.Run(3);
        Assert.That(StoryManagerAbstract.IsStoryEventPresent(StoryZone.Worldmap), Is.False);
    }

    [Test]
    public void The_view_walks_from_the_level_last_seen_to_the_next_and_the_token_travels_once()
    {
        using var host = Open("SampleWalk", reached: 1);
        var token = Stage.First<WorldmapAnimatedProgressObject>()!.Owner;
        float whole = Camera.Main!.Size;
        Assert.That(View, Is.EqualTo(Button(5).Owner.Position.AsVector2()));
        CloseTop<BonusUnlockedPopup>(host);
        host.Until(() => Vector2.Distance(View, Button(6).Owner.Position.AsVector2()) < 0.1f, 600);
        Assert.That(Camera.Main.Size, Is.EqualTo(whole / 1.4f).Within(0.01f));
        host.Until(() => token.Position == Button(7).Owner.Position, 600);
        host.Until(() => token.IsDestroyed && Camera.Main.Size == whole, 600);
        Assert.That(Vector2.Distance(View, Button(7).Owner.Position.AsVector2()), Is.LessThan(0.1f));
    }

    [Test]
    public void The_locked_level_and_the_bonus_levels_answer_a_tap_and_each_is_announced_once()
    {
        using var host = Open("SampleWalk", reached: 1);
        SeeTheWalk(host);
        host.TapOnMap(Button(8));
        CloseTop<LevelUnlockFitsPopup>(host);
        host.Input.Tap(HudPart("Dock/Bonus"));
        Assert.That(View, Is.EqualTo(Button(1, Campaign.BonusCampaign).Owner.Position.AsVector2()));
        host.TapOnMap(Button(1, Campaign.BonusCampaign));
        CloseTop<PopupBonusStart>(host);
        host.TapOnMap(Button(3, Campaign.BonusCampaign));
        CloseTop<PopupBonusUnavailable>(host);

        var check = Stage.First<BonusUnlockCheck>()!;
        check.CheckLevelState();
        Assert.That(host.UntilPopup<BonusUnlockedPopup>().currentLevel!.levelParameters!.index, Is.EqualTo(2));
        CloseTop<BonusUnlockedPopup>(host);
        check.CheckLevelState();
        Assert.That(IngamePopupGeneral.PopupsShown(), Is.False);
    }

    [Test]
    public void Bars_wheel_and_every_scroll_type_keep_the_view_on_the_map()
    {
        using var host = Open("SampleWalk", reached: 1);
        SeeTheWalk(host);
        var bar = WorldMapLogic.instance!.verticalScrollBar!;
        host.Input.Drag(new Vector2(700, 640), new Vector2(700, 1270));
        Assert.That((bar.Value, Map.GetScrollPercent().Y), Is.EqualTo((0f, 1f)).Or.EqualTo((1f, 0f)));
        float size = Camera.Main!.Size, shown = bar.ShownPart;
        host.Input.Move(360, 640);
        host.Input.Wheel(0.1f);
        host.Run(2);
        Assert.That(Camera.Main.Size < size && bar.ShownPart < shown);

        foreach (var (type, hasBar) in new[]
        {
            (MapScrollType.BothVertical, true), (MapScrollType.Fill, false), (MapScrollType.None, false),
            (MapScrollType.Horizontal, false), (MapScrollType.Vertical, true),
        })
        {
            host.Input.Tap(HudPart("Dock/Scroll"));
            host.Input.Drag(new Vector2(200, 400), new Vector2(600, 900));
            host.Run(60);
            Assert.That((Map.mapScrollType, bar.Owner.Active), Is.EqualTo((type, hasBar)));
            Assert.That(Map.combinedBounds.Contains(new Vector3(View, 0)), EnumText.Name(type));
        }
    }

    [Test]
    public void A_deep_map_scrolls_between_its_borders()
    {
        using var host = Open("SampleWalk", reached: 1);
        SeeTheWalk(host);
        (Map.mapVolume, Map.leftCameraBorder, Map.rightCameraBorder) = (MapVolume._3D, Button(3).Owner, Button(9).Owner);
        host.Input.Key(Key.Home);
        host.Run(2);
        Assert.That(View.Y, Is.EqualTo(Button(9).Owner.Position.Y).Within(0.001f));
    }

    [TestCase("NextCampaign", "Map4"), TestCase("PrevCampaign", "Map2"), TestCase("GoToCampaignButton", "Map3")]
    public void The_ways_to_other_campaigns_open_their_maps(string way, string scene)
    {
        using var host = Open("SampleWalk", reached: 1);
        SeeTheWalk(host);
        if (Stage.FindAll<CustomMapButton>().Find(button => button.GetType().Name == way) is { } onMap) host.TapOnMap(onMap);
        else host.Input.Tap(Stage.First<GoToCampaignButton>()!);
        host.UntilScene(scene);
    }

    [TestCase(0, 0, true, false), TestCase(1, 0, true, true), TestCase(1, 1, true, true), TestCase(1, 2, false, false)]
    public void Guidance_hides_the_third_level_until_the_second_is_won_twice(int firstWins, int secondWins, bool isHidden, bool isMarked)
    {
        using var host = Open(PopupSamples.Scene, reached: 1);
        ProgressLogic.GetLevelProgress(Campaign.FirstCampaign, 1)!.TimesCompleted = firstWins;
        ProgressLogic.GetLevelProgress(Campaign.FirstCampaign, 2)!.TimesCompleted = secondWins;
        SceneObject third = new("Third"), mark = new("Mark"), dummy = new("Dummy") { Active = false };
        new SceneObject("Guide").Add(new DisableThirdLevelifPreviousIsPlayedOnce
        {
            watDisable = third, hightlightToEnable = mark, dummyLevelToEnable = dummy,
        });
        var collider = new SceneObject("First").Add<CircleCollider>();
        collider.Owner.Add(new DisableThirdLevelifPreviousIsPlayedOnce { guidancePlace = GuidancePlace.OnFirstLevelForCollider });
        SceneObject restart = new("Restart"), saloon = new("Saloon");
        new SceneObject("Win").Add(new DisableThirdLevelifPreviousIsPlayedOnce
        {
            guidancePlace = GuidancePlace.DisableNextButtonInWinPopup, restartButtonToDisable = restart,
        });
        saloon.Add(new DisableThirdLevelifPreviousIsPlayedOnce { guidancePlace = GuidancePlace.VideoadsRewardDisplayOnSaloon });
        ProgressLogic.UnlockLevel(Campaign.FirstCampaign, 2);
        host.Run(2);
        Assert.That((restart.Active, saloon.Active), Is.EqualTo((firstWins == 0, false)));
        Assert.That((!third.Active, dummy.Active, mark.Active, !collider.Enabled), Is.EqualTo((isHidden, isHidden, isMarked, isMarked)));
    }

    [Test]
    public void A_round_map_turns_to_the_next_level_follows_swipes_and_opens_a_tapped_level()
    {
        using var host = Open("SampleRound", reached: 1);
        host.Until(() => Gyro.instance is { activeHighlight: not null, rotateToItem: false }, 200);
        Assert.That(Vector2.Distance(OnScreen(Button(7).Owner), new(360, 640)), Is.LessThan(2));

        float before = Yaw;
        host.Input.Drag(new Vector2(300, 640), new Vector2(444, 640));
        Assert.That((Yaw, IngamePopupGeneral.PopupsShown()), Is.EqualTo((before - 22, false)).Within(0.1f));
        host.Input.Tap(Button(6));
        Assert.That(host.UntilPopup<DifficultySelectorPopup>().currentLevel!.levelParameters!.index, Is.EqualTo(6));
    }

    [Test]
    public void On_a_round_map_the_hat_flies_into_the_camera_and_on_to_the_next_place()
    {
        using var host = Open("SampleRound", reached: 1);
        host.Run(120);
        var hat = Stage.First<MapItem>()!;
        host.Input.Tap(hat);
        host.Until(() => Vector3.Distance(hat.Owner.Position, Camera.Main!.Owner.Position) < 1, 600, "the hat's arrival");
        host.UntilScene("Map4");
    }

    [TestCase(180, Gyro.GyroscopeMode), TestCase(240, Gyro.SwipeMode)]
    public void The_gyroscope_turns_the_view_until_a_long_swipe_takes_it_back(int pixels, int mode)
    {
        using var host = Open("SampleRound", reached: 1);
        host.Run(120);
        host.Input.Tap(GyroButton.instance!);
        host.Run(5);
        float before = Yaw;
        host.Run(60);
        Assert.That((GyroButton.instance!.sprite!.SpriteName, Math.Abs(Yaw - before) > 1), Is.EqualTo(("btn_swipe_noglow", true)));
        host.Input.Drag(new Vector2(200, 300), new Vector2(200 + pixels, 300));
        Assert.That(Gyro.mode, Is.EqualTo(mode));
    }

    [Test]
    public void Cells_join_the_base_scene_once_as_the_view_comes_near()
    {
        using var host = Open(CameraCampaignLoader.BaseScene, reached: 17);
        static int Cells() => Stage.Roots.Count(root => root.Name == "Cell");
        host.Until(() => Cells() == 2, what: "two cells that begin in one frame");
        foreach (var key in new[] { Key.Home, Key.End, Key.Home })
        {
            host.Input.Key(key);
            host.Until(() => Cells() == 3);
            host.Run(10);
        }
        Assert.That((Cells(), Stage.ActiveName), Is.EqualTo((3, CameraCampaignLoader.BaseScene)));
    }

    [Test]
    public void The_grid_pages_through_campaigns_in_their_colours_and_starts_a_level()
    {
        using var host = Open(PopupSamples.Scene, reached: 1);
        SampleLevels.Reach();
        WorldMapPopup.ShowPopup(Campaign.SecondCampaign, null);
        var grid = host.UntilPopup<WorldMapPopup>().worldMapSimple;
        var sheet = grid.InChildren<CampaignColor>()!.Get<Widget>()!;
        host.Run(70);
        Assert.That(sheet.Color, Is.EqualTo(Color.Parse("#88c0e1")));
        Assert.That(grid.levelButtons[9].icon!.SpriteName, Is.EqualTo(LevelButtonNewKit.LevelMapHidden));

        grid.perPage = 10;
        host.Input.Tap(grid.nextPage!);
        host.Input.Tap(grid.nextPage!);
        Assert.That((grid.campaignName!.Text, sheet.Color), Is.EqualTo(("Whispering Reeds 1/1", Color.Parse("#88dee1"))));
        host.Input.Tap(grid.prevPage!);
        host.Run(90);
        Assert.That(grid.levelButtons[5..8].Select(button => button.icon!.SpriteName),
            Is.EqualTo(new[] { "level-map-done", "level-map-current", "level-map-locked" }));
        host.Input.Tap(grid.levelButtons[7]);
        host.Input.Tap(grid.levelButtons[6]);
        Assert.That(host.UntilPopup<DifficultySelectorPopup>().currentLevel!.levelParameters!.indexTotal, Is.EqualTo(18));
    }

    [TestCase("#c86432", "#f0783c"), TestCase("#e60a00", "#ff0c00")]
    public void A_lighter_colour_stops_at_white(string color, string lighter) =>
        Assert.That(CampaignColor.ChangeColor(Color.Parse(color), 1.2f).ToString(), Is.EqualTo(lighter));

    [Test]
    public void Worlds_open_on_the_furthest_turn_like_pages_and_show_their_places()
    {
        using var host = Open("SampleWorlds", reached: 30);
        var screen = Stage.First<CampaignScreen>()!;
        host.Run(70);
        Assert.That(screen.GetCurrentIndex(), Is.EqualTo(1));
        host.Input.Tap(screen.prevButton!);
        host.Run(70);
        host.Input.Tap(screen.groups[0].world.button!);
        host.Run(60);
        host.Input.Tap(screen.groups[0].Cards[1]);
        host.UntilScene("Map2");
    }

    [Test]
    public void A_picked_card_zooms_for_a_second_and_no_other_answers_meanwhile()
    {
        using var host = Open(PopupSamples.Scene, reached: 18);
        PopupSamples.Find("ZoomIntoPlace")!();
        var cards = host.UntilPopup<CampaignSelectionScreen>().campaignButtonList;
        host.Input.Tap(cards[2].button!);
        host.Run(40);
        Assert.That((cards[2].enabledPanel!.LocalScale.X > 1.5f, cards[1].button!.IsEnabled, IngamePopupGeneral.PopupsShown()),
            Is.EqualTo((true, false, true)));
        host.Until(() => !IngamePopupGeneral.PopupsShown(), 90);
    }

    [Test]
    public void A_menu_without_a_play_button_comes_out_of_black_and_starts_by_itself()
    {
        using var host = Open("SampleMenu", reached: 18);
        var menu = MainMenuUi.instance!;
        Assert.That((menu.blackFade!.Owner.ActiveInTree, menu.playButtonLoading!.Active), Is.EqualTo((true, false)));
        host.Until(() => !menu.blackFade.Owner.ActiveInTree, 240);
        host.Until(() => menu.playButtonLoading.Active, 600);
        host.UntilScene("Map3");
    }

    [Test]
    public void A_map_scene_can_hold_the_grid_itself()
    {
        using var host = Open("Map2", reached: 5);
        var logic = WorldMapLogic.instance!;
        logic.worldMapSimpleScript = AddChild(logic.Owner, Assets.Load<WorldMapPopup>("map/grid/Popup")!.worldMapSimple);
        logic.SetCurrentCampaign(Campaign.SecondCampaign);
        Assert.That(logic.worldMapSimpleScript.levelButtons[0].levelLabel!.Text, Is.EqualTo("3"));
    }

    [Test]
    public void Every_link_of_the_gallery_leads_somewhere_and_a_popup_leads_back()
    {
        using var host = Open("Gallery", reached: 1);
        host.Input.Tap(Stage.First<Gallery>()!.Tabs[^1]);
        host.Run(20);
        var links = Stage.FindAll<SampleLink>();
        Assert.That(links.Where(link => !Stage.Has(link.scene) || link.popup != "" && PopupSamples.Find(link.popup) == null), Is.Empty);
        host.Input.Tap(links.Find(link => link.popup == "BonusClosed")!);
        CloseTop<PopupBonusUnavailable>(host);
        host.UntilScene("Gallery");
    }
}
