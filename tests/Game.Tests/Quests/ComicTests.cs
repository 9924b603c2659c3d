using System.Collections;
using static Mirelglow.Tests.Travel;

namespace Mirelglow.Tests;

/// <summary>The comic player, by the credits and the sample comic; and what scenes tell by themselves.</summary>
public class ComicTests
{
    static ComixRunner Runner => Stage.First<ComixRunner>()!;

    [Test]
    public void The_credits_lead_from_the_menu_through_eighteen_pages_back_to_it()
    {
        using var host = Open("Menu", reached: 3);
        host.Run(120);
        host.Input.Tap(Stage.First<StarringButton>()!);
        host.UntilScene("Starring");
        var (comic, pages) = (Runner.comix!, new SortedSet<int>());
        for (int frame = 0; frame < 150 * 60 && !comic.finished; frame++, host.Run()) pages.Add(comic.activePage);
        Assert.That(pages, Is.EqualTo(Enumerable.Range(-1, 19)));
        Assert.That(comic.comixPages.Count(page => !page.IsDestroyed), Is.EqualTo(1), "pages that were left are gone");
        host.UntilScene("Menu");
    }

    [Test]
    public void Mad_tapping_hurries_the_credits_to_their_end()
    {
        using var host = Open("Starring", reached: 3);
        for (int taps = 0; taps < 200 && Stage.ActiveName == "Starring"; taps++)
        {
            host.Input.Tap(Screen.Width / 2, Screen.Height / 2);
            host.Run(3);
        }
        Assert.That(Stage.ActiveName, Is.EqualTo("Menu"));
    }

    [Test]
    public void The_first_tap_completes_a_balloon_and_the_second_goes_on()
    {
        using var host = Open("SampleComic", reached: 3);
        var comic = Runner.comix!;
        var label = comic.dialogBaloons[0]!.InChildren<LabelWidget>(inactiveToo: true)!;
        host.Until(() => label.VisibleGlyphs > 12);
        host.Input.Tap(Runner.NextButton!);
        host.Run(5);
        Assert.That((label.VisibleGlyphs, comic.comixFrames[1]!.Alpha), Is.EqualTo((-1, 0f)));
        host.Input.Tap(Runner.NextButton!);
        host.Run(5);
        Assert.That(comic.comixFrames[1]!.Alpha, Is.EqualTo(1));

        host.Until(() => Stage.First<Comix>() is { ActivePageIndex: 1, ActivePage.Active: true }, frames: 1200);
        host.Until(() => Stage.First<Comix>()!.ActivePageIndex == 0, frames: 125);
    }

    [Test]
    public void A_page_that_is_added_later_waits_unseen_and_then_plays_like_the_others()
    {
        using var host = Open("SampleComic", reached: 3);
        var template = new SceneObject("Page") { Active = false };
        template.Add<Panel>();
        var balloon = new SceneObject("Balloon", template).Add<Panel>().Owner;
        var comic = new SceneObject("Comic", GuiBase.GetPopupParent()).Add<SampleComix>();
        comic.AddPage(template.Add(new ComixPage { Baloon = balloon }));
        var (page, words) = (comic.comixPages.Single(), comic.dialogBaloons.Single()!);
        Assert.That((page.Active, words.Active, words.Parent), Is.EqualTo((false, false, page)));

        comic.StartRoutine(ScriptRoutine());
        host.Until(() => words.ActiveInTree && words.Get<Panel>()!.Alpha == 1);
        Assert.That(page.Get<Panel>()!.Alpha, Is.EqualTo(1));
        host.Until(() => page.IsDestroyed);

        IEnumerator ScriptRoutine()
        {
            yield return comic.ShowPage(0, animTime: 0, alpha: true);
            yield return comic.ShowFrame(0);
            yield return comic.ShowBubble(0, tweenBubble: true, delayBefore: 0, delayAfter: 0.5f, animTime: 0.3f);
            comic.Finish();
        }
    }

    [Test]
    public void Skipping_a_comic_before_a_level_starts_the_level_once()
    {
        using var host = Open("SampleComic", reached: 3);
        int starts = 0;
        The.scenesLogic.afterComixAction = () => starts++;
        host.Input.Tap(Runner.SkipButton!);
        host.Input.Back();
        host.Run(1500);
        Assert.That((starts, Runner.LoadingIndicator!.Active, Runner.comix!.Owner.Active), Is.EqualTo((1, true, false)));
    }

    [Test]
    public void A_scene_tells_the_last_event_of_the_player_s_level_and_brings_its_objects_in_turn()
    {
        using var host = Open("Menu", reached: 5);
        var thing = Assets.Load<SceneObject>("map/Fireflies")!;
        StoryEvent At(int level, params float[] delays) => new()
        {
            actionPlace = StoryZone.Worldmap, condition = StoryCondition.OnEnterScene, passedLevel = level, delayMS = 500,
            objectsToSpawn = [.. delays.Select(delay => new StoryGameObjectsToSpawn { template = thing, delayMS = delay })],
        };
        new SceneObject("Story").Add(new StoryManager { events = [At(4, 0), At(4, 500, 1000), At(5, 0)] });
        Assert.That(
            (StoryManagerAbstract.IsStoryEventPresent(StoryZone.Worldmap), StoryManagerAbstract.IsStoryEventPresent(StoryZone.Mainmenu)),
            Is.EqualTo((true, false)));
        Stage.LoadScene("Map2");
        host.UntilPopup<ConfirmPopup>();
        host.Until(() => Spawned() == 1, frames: 40);
        host.Run(50);
        Assert.That(Spawned(), Is.EqualTo(1));
        host.Run(200);
        Assert.That(Spawned(), Is.EqualTo(2));

        static int Spawned() =>
            Stage.FindAll<ParticleEffect>().Count(effect => effect.Name.StartsWith("Fireflies", StringComparison.Ordinal));
    }
}
