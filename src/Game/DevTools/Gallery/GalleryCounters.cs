/*
 * Steps the counters and reward pictures through two fixed tables, where wallet and bonus hold the
 * current positions. OnCreated makes the progress and the first wallet, and OnSceneStart then
 * fills the pictures and panels and tells the counters to update. FillWallet replaces the global
 * Wealth.playerWealth, so a change of wallet has to be followed by UpdateAllResourceListeners.
 */
namespace Mirelglow;

/// <summary>Lets the gallery's counters and reward pictures show each of their states in turn.</summary>
public sealed class GalleryCounters : Component
{
    const int LevelWithPrize = 3;

    /// <summary>
    /// Each entry is applied to a new wallet that holds 250 rubies, so it states only what is
    /// special about it, and nothing is carried over from the state before.
    /// </summary>
    static readonly (string Name, Action<ServerSynchronizedWealth> Fill)[] wallets =
    [
        ("Two lives of five", static wealth => wealth.Set(WealthType.LIVES, 2)),
        ("All lives", static _ => { }),
        ("Endless lives for two hours", static wealth => wealth.GiveEnchant(WealthType.UNLIMITED_LIVES, TimeSpan.FromHours(2))),
        ("Endless lives for ever", static wealth => wealth.GiveEnchant(WealthType.UNLIMITED_LIVES)),
        ("VIP", static wealth => wealth.GiveEnchant(WealthType.PREMIUM_ACCOUNT)),
    ];

    readonly BonusResponse[] bonuses =
    [
        new(new Reward(RewardType.RUBIES, 25)), new(new Reward(SpellKind.Mega, 1)), new(new Reward(RewardType.UNLIMITED_LIVES, 2)),
    ];

    public required LabelWidget walletName;
    public List<RewardsBigIcons> bigIcons = [];
    public List<RewardPanel> panels = [];

    public required BoosterButtonCharge charged;

    int wallet, bonus;

    protected override void OnCreated()
    {
        // This comes first because the next lines take The.progress for granted.
        MadeUpProgress.TryReach(LevelWithPrize);
        The.progress!.AddGold(40);
        The.progress.Boosters[SpellKind.Mega] = 3;
        FillWallet();
    }

    protected override void OnSceneStart()
    {
        RewardsBigIcons.Set(bigIcons, bonuses[bonus]);
        foreach (var panel in panels) panel.Sync(AllLevels.FindLevel(LevelWithPrize));
        PopupSamples.MeetFriends();
        GuiBase.UpdateAllResourceListeners();
        TweenDelegate.Begin(Owner, 3, (done, _) =>
        {
            charged.ShowBoosterButton();                               // it hides where there is no board
            charged.SetProgress(done);
        }).Style = PlayStyle.Loop;
    }

    public void ShowNextWallet()
    {
        // The remainder leads from the last wallet back to the first: (4 + 1) % 5 is 0.
        wallet = (wallet + 1) % wallets.Length;
        FillWallet();
        GuiBase.UpdateAllResourceListeners();
    }

    /// <summary>
    /// The new position is stored in bonus and used as the index in the same step.
    /// </summary>
    public void ShowNextBonus() => RewardsBigIcons.Set(bigIcons, bonuses[bonus = (bonus + 1) % bonuses.Length]);

    void FillWallet()
    {
        Wealth.playerWealth = new ServerSynchronizedWealth();
        Wealth.playerWealth.Set(WealthType.RUBIES, 250);
        // The entry is applied before CheckAndGiveLives, so that call already meets the lives or
        // enchantments of this state.
        wallets[wallet].Fill(Wealth.playerWealth);
        Wealth.CheckAndGiveLives();
        walletName.Text = wallets[wallet].Name;
    }
}
