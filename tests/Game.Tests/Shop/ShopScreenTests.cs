using static Mirelglow.PurchaseKind;
using static Mirelglow.Tests.Shopping;

namespace Mirelglow.Tests;

/// <summary>What the shop shows, and that too few rubies lead to it and back.</summary>
public class ShopScreenTests
{
    Host host;

    [SetUp]
    public void Open()
    {
        host = Travel.Open("Map2", reached: 10);
        host.UntilScene("Map2");
        host.Run(Moment);
    }

    [TearDown] public void End() => host.Dispose();

    static string Shown(BuyScreenButton pack) =>
        string.Join(' ', pack.Owner.AllInChildren<LabelWidget>().Select(label => label.Text).Prepend(pack.picture!.SpriteName));

    [Test]
    public void Packs_show_their_sum_their_badges_and_a_sale()
    {
        BeginSale(purchase_1700_coins, limited_offer_s1);
        PopupManager.OpenShop(ShopFocusType.Ruby, null);
        var shop = host.UntilPopup<BuyScreenNew>();
        Assert.That(Shown(shop.Pack(purchase_25_coins)), Is.EqualTo("shop-rubies-1 25 $0.99"));
        Assert.That(Shown(shop.Pack(purchase_350_coins)), Is.EqualTo("shop-rubies-3 120 $3.99 +20% Popular"));
        Assert.That(Shown(shop.Pack(purchase_1700_coins)), Does.Match(@"^shop-rubies-5 700 \$7.99 -\d\d% .*\d\d\.\d\d"));
        Assert.That(Shown(shop.Pack(purchase_4700_coins)), Is.EqualTo("shop-rubies-7 4000 $79.99 +100% Best value"));
    }

    [Test]
    public void Whoever_opened_the_shop_hears_of_its_end_with_the_rubies_there_and_they_fly_to_their_counter()
    {
        var heard = new List<int>();
        var counter = GuiBase.GetResourceListener(ResourceType.Ruby)!.Get<ResourcesListenerSmall>()!;
        PopupManager.OpenShop(ShopFocusType.Ruby, () => heard.Add(Online.Rubies));
        host.BuyRubies();
        Assert.That(heard, Is.EqualTo([260]));
        Assert.That(counter.labelSmall!.Text, Is.EqualTo("0"), "while they are on their way");
        host.Until(() => Stage.First<RewardFlight>() == null);
        Assert.That((counter.labelSmall.Text, GlobalLogic.IsPaused()), Is.EqualTo(("260", false)));
    }

    [Test]
    public void A_life_without_rubies_leads_through_the_shop_and_back()
    {
        Wealth.Set(WealthType.LIVES, 0);
        host.Input.Tap(Travel.PlayButton);
        host.Input.Tap(host.UntilPopup<DifficultySelectorPopup>().PlayButton!);
        host.Input.Tap(host.UntilPopup<LifeAndPremiumPopup>().buyMultipleLivesButton);
        host.BuyRubies();
        host.Input.Tap(host.UntilPopup<LifeAndPremiumPopup>().buyMultipleLivesButton);
        host.Input.Tap(host.UntilPopup<DifficultySelectorPopup>().PlayButton!);
        Assert.That(Online.Rubies, Is.EqualTo(230));
        host.UntilScene("Game");
    }

    [Test]
    public void More_moves_without_rubies_lead_through_the_shop_and_back_to_the_board()
    {
        host.Input.Tap(Travel.PlayButton);
        host.Input.Tap(host.UntilPopup<DifficultySelectorPopup>().PlayButton!);
        host.Until(() => The.gameLogic is { gameStarted: true });
        (The.gameLogic!.MoveLimit, GlobalSetup.bot) = (1, true);
        var offer = host.UntilPopup<BuySpellPopup>();
        GlobalSetup.bot = false;
        host.Input.Tap(offer.priceButton!);
        host.BuyRubies();
        host.Input.Tap(host.UntilPopup<BuySpellPopup>().priceButton!);
        host.Until(() => The.gameLogic.LeftMoves > 0 && !IngamePopupGeneral.PopupsShown());
        Assert.That((Online.Rubies, The.gameLogic.gameEnded), Is.EqualTo((60, false)));
    }

    [Test]
    public void The_end_of_advertisements_is_promised_only_where_some_come([Values] bool someCome)
    {
        host.Transfers.Reach = Reach.Yes;
        GlobalSetup.testAds = someCome;
        PopupManager.OpenShop(ShopFocusType.Ruby, null);
        var line = host.UntilPopup<BuyScreenNew>().Pack(purchase_4700_coins).additionalBonusLabel!;
        Assert.That(line.Owner.Active, Is.EqualTo(someCome));
        SettingsPopup.ShowPopup(null);
        Assert.That(host.UntilPopup<SettingsPopup>().InChildren<RemoveAdsButton>() != null, Is.EqualTo(someCome));
    }

    [Test]
    public void The_settings_lead_to_the_end_of_advertisements_and_then_no_more()
    {
        host.Transfers.Reach = Reach.Yes;
        GlobalSetup.testAds = true;
        SettingsPopup.ShowPopup(null);
        var settings = host.UntilPopup<SettingsPopup>();
        var way = settings.InChildren<RemoveAdsButton>()!;
        host.Input.Tap(way);
        host.Input.Tap(host.UntilPopup<PremiumPopup>().buyNoAdsButton!.NoAdsButton);
        host.Confirm();
        Assert.That((host.UntilPopup<SettingsPopup>(), Wealth.IsNoAdsAccount(), way.Owner.Active), Is.EqualTo((settings, true, false)));
    }

    [Test]
    public void Missing_stars_are_bought_for_forty_rubies_each()
    {
        int stars = ProgressLogic.GetSpendableStars(), closed = 0;
        BuyOrEarnStarsPopup.ShowPopup(3, () => closed++);
        host.Input.Tap(host.UntilPopup<BuyOrEarnStarsPopup>().buyStarsButton);
        host.BuyRubies();
        host.Input.Tap(host.UntilPopup<BuyOrEarnStarsPopup>().buyStarsButton);
        host.Run(Moment);
        Assert.That((ProgressLogic.GetSpendableStars() - stars, Online.Rubies, closed), Is.EqualTo((3, 140, 1)));
    }

    [Test]
    public void A_booster_is_bought_in_its_row_and_too_few_rubies_turn_to_the_packs()
    {
        Wealth.Set(WealthType.RUBIES, 150);
        PopupManager.OpenShop(ShopFocusType.Spells, null);
        var shop = host.UntilPopup<BuyScreenNew>();
        var rows = shop.buySpellList!.buySpellButtonList;
        Assert.That(rows.Select(row => row.spellKind), Is.EqualTo(The.rubySetup.GetBoosters().Except([SpellKind.AddTime])));
        var mega = rows.Single(row => row.spellKind == SpellKind.Mega);
        int had = GlobalLogic.GetBoosterCount(SpellKind.Mega);
        for (int click = 0; click < 3; click++) host.Input.Tap(mega.priceButton);
        Assert.That(Online.Rubies, Is.EqualTo(50), "a double click buys one");
        host.Run(Moment);
        host.Input.Tap(mega.priceButton);
        host.Input.Tap(host.UntilPopup<SmallItemPopup>().ConfirmButton!);
        Assert.That(host.UntilPopup<BuyScreenNew>(), Is.SameAs(shop));
        Assert.That((mega.spellCountSmall!.Text, Online.Rubies, shop.Pack(purchase_25_coins).ActiveAndEnabled),
            Is.EqualTo(($"{had + 1}", 50, true)));
    }

    [TestCase(1, "AddMoves: 200, Shuffle: Level 5, Joker: Level 8, Mega: Level 10, Killer: Level 12")]
    [TestCase(10, "AddMoves: 200, Shuffle: 90, Joker: 70, Mega: 100, Killer: Level 12")]
    [TestCase(12, "AddMoves: 200, Shuffle: 90, Joker: 70, Mega: 100, Killer: 80")]
    public void A_booster_that_does_not_work_yet_names_its_level_and_has_no_price(int reached, string rows)
    {
        Assert.That(MadeUpProgress.TryReach(reached));
        PopupManager.OpenShop(ShopFocusType.Spells, null);
        Assert.That(string.Join(", ", host.UntilPopup<BuyScreenNew>().buySpellList!.buySpellButtonList.Select(static row =>
            $"{row.spellKind}: {string.Join(" / ", ((LabelWidget[])[row.priceButton.price!, row.opensAt])
                .Where(static label => label.Owner.ActiveInTree).Select(static label => label.Text))}")), Is.EqualTo(rows));
    }

    [Test]
    public void Gold_and_star_packs_sell_once_they_are_all_there()
    {
        Assets.Load<PopupManager>("popups/AllAndSamples")!.ManualAwake();
        Wealth.Set(WealthType.RUBIES, 60);
        BuyGoldBigScreenNew.ShowPopup(null, () => { });
        var gold = host.UntilPopup<BuyGoldBigScreenNew>().buyGold[1];
        gold.OnClick();
        Assert.That(Online.Rubies, Is.EqualTo(60));
        host.Run(2 * Moment);
        host.Input.Tap(gold);
        host.Run(Moment);

        BuyStarsScreenPopup.ShowPopup(null, null);
        var stars = host.UntilPopup<BuyStarsScreenPopup>().buyGold[1];
        host.Run(2 * Moment);
        host.Input.Tap(stars);
        Assert.That(host.UntilPopup<SmallItemPopup>().PopupDescr!.Text, Does.StartWith("2 [star]"));
        Assert.That((The.progress!.GetCurrentGold(), Online.Rubies), Is.EqualTo((52_500, 0)));
    }

    [TestCase(ShopFocusType.Ruby)] [TestCase(ShopFocusType.Spells)] [TestCase(ShopFocusType.Custom1)] [TestCase(ShopFocusType.Life)]
    public void A_resting_shop_makes_no_garbage_while_countdowns_run(ShopFocusType wish)
    {
        BeginSale(purchase_1700_coins, limited_offer_s1);
        SpecialSaleManager.UpdateSalesButton();
        Wealth.Consume(WealthType.LIVES, 1, TransactionType.SpendLife);
        GuiBase.UpdateAllResourceListeners();
        PopupManager.OpenShop(wish, null);
        Online.Pass(10);
        var clock = Stage.First<SpecialSalesButton>()!.remainingTimer!.myLabel!;
        int letters = clock.GlyphCount;
        string shown = clock.Text;
        long bytes = Garbage.Of(() =>
        {
            Online.Pass(3);
            // Asking lays the text out, as a picture would.
            letters = clock.GlyphCount;
        });
        Assert.That((bytes, letters > 0, clock.Text == shown), Is.EqualTo((0, true, false)));
    }

    [TestCase(false)] [TestCase(true)]
    public void The_bubble_goes_by_itself_after_a_while_or_when_the_player_goes_on(bool goesOn)
    {
        Prefs.SetInt(PrefsKind.RubyTutorialSeen, 0);
        Stage.LoadScene("Map2");
        host.Run(2);
        var bubble = Stage.First<RubyTutorialBubble>()!.widget;
        host.Until(() => bubble.ActiveAndEnabled);
        if (goesOn) host.Input.Tap(Travel.PlayButton);
        Online.Pass(goesOn ? 1 : 9);
        Assert.That((bubble.ActiveAndEnabled, Prefs.GetInt(PrefsKind.RubyTutorialSeen, 0)), Is.EqualTo((false, 1)));
    }

    [Test]
    public void The_bubble_leads_to_the_shop_once()
    {
        Prefs.SetInt(PrefsKind.RubyTutorialSeen, 0);
        foreach (bool isShown in (bool[])[true, false])
        {
            Stage.LoadScene("Map2");
            Online.Pass(4);
            var bubble = Stage.First<RubyTutorialBubble>()!;
            Assert.That(bubble.widget.ActiveAndEnabled, Is.EqualTo(isShown));
            if (!isShown) return;
            host.Input.Tap(bubble.button);
            host.UntilPopup<BuyScreenNew>();
        }
    }
}
