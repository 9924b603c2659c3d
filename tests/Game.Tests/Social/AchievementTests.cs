using static Mirelglow.Tests.Travel;

namespace Mirelglow.Tests;

public class AchievementTests
{
    static Achievement Record(string id) => The.progress!.achievements[id];

    static string[] Completed(ProgressAbstract? save) =>
        [.. save!.achievements.Where(entry => entry.Value.state == AchievementState.Completed).Select(entry => entry.Key)];

    static void PickUp(int finds)
    {
        for (int i = 0; i < finds; i++) The.gameEventManager.Fire(new GameEventWorldMapBoosterCollected());
    }

    sealed class Earned : IGameHander
    {
        public readonly List<string> Ids = [];
        public void Handle(GameEvent? e) => Ids.Add(((GameEventAchievementEarned)e!).id);
    }

    [Test]
    public void Each_is_earned_once_and_has_its_texts()
    {
        using var host = Open("Map1", reached: 1);
        var earned = new Earned();
        The.gameEventManager.InstallEventHandler(GameEventKind.AchievementEarned, earned);
        PickUp(6);
        The.gameEventManager.Fire(new GameEventPotionCreated());
        The.gameEventManager.Fire(new GameEventPotionCreated());
        Assert.That(earned.Ids, Is.EqualTo(["birdie", "falcon_eye", "bubble_wizard"]).And.EqualTo(Completed(The.progress)));
        Assert.That(((IncrementalAchievement)Record("falcon_eye")).currentAmount, Is.EqualTo(5));
        int withTexts = AchievementsManager.allAchievements.Values.Count(config =>
            Localization.Has(config.GetTitleKey()) && Localization.Has(config.GetDescriptionKey()));
        Assert.That(withTexts, Is.EqualTo(42));
    }

    [Test]
    public void Another_save_goes_on_with_its_own_records()
    {
        using var host = Open("Map1", reached: 1);
        PickUp(5);
        var old = The.progress!;
        The.progress = The.setup.CreateDefaultSave();
        The.progress.achievements["hawk_eye"] = new AchievementWorldMapBoosterCollected("hawk_eye", 3)
        {
            currentAmount = 2, state = AchievementState.InProgress,
        };
        The.progress.achievements["forgotten"] = new AchievementSpellCast("forgotten");
        The.gameEventManager.Fire(new GameEventProgressLoaded());
        PickUp(1);
        Assert.That(Completed(The.progress), Is.EquivalentTo(["hawk_eye", "birdie"]));
        Assert.That((The.progress.achievements.Count, ((IncrementalAchievement)old.achievements["eagle_eye"]).currentAmount),
            Is.EqualTo((42, 5)));
    }

    [TestCase(2, 3, false), TestCase(3, 2, false), TestCase(3, 3, true)]
    public void All_stars_need_every_level_of_the_place(int reached, int stars, bool isEarned)
    {
        using var host = Open("Map1", reached);
        for (int level = 1; level < reached; level++)
            ProgressLogic.GetLevelProgress(Campaign.FirstCampaign, level)!.stars = level == 1 ? stars : 3;
        The.gameEventManager.Fire(new GameEventLevelWin());
        Assert.That(Completed(The.progress), isEarned ? Is.EqualTo(["all_star_1"]) : Is.Empty);
    }

    [TestCase(1, "1"), TestCase(2, "2"), TestCase(3, "3"), TestCase(4, "4"), TestCase(5, "5 16"), TestCase(6, "6 10"),
        TestCase(7, "17"), TestCase(8, "8"), TestCase(9, "9")]
    public void Taps_on_the_things_of_a_map_complete_its_lists(int place, string lists)
    {
        using var host = Open($"Map{place}", reached: 80);
        var toys = Stage.First<PlaceMap>()!.Owner.Parent!.AllInChildren<InteractableObject>().FindAll(thing => thing.soundToPlay != null);
        foreach (var toy in toys)
        {
            host.TapOnMap(toy);
            host.Run(10);
            Assert.That(toy.objectToInteract!.Get<ParticleEffect>()!.Count, Is.Positive, toy.Name);
        }
        Assert.That(Completed(The.progress), Is.EqualTo(lists.Split(' ').Select(number => "tap_happy_" + number)));
    }
}
