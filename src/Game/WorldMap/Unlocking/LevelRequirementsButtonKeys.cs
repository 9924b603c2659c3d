/*
 * Offers two ways past a level's key requirement: asking friends for keys, or paying one ruby
 * price for the whole shortfall. Sync compares the keys held with those needed, and Offer then
 * hides the object, shows the ask button or shows the way in. BuyKeys tops up the keys and goes
 * straight on to the inherited UnlockLevel. Place reads the level that the base Sync stores, so
 * Sync must run before anything here counts or buys keys.
 */
namespace Mirelglow;

/// <summary>Friends must send keys, or rubies buy all that are missing.</summary>
public sealed class LevelRequirementsButtonKeys : LevelRequirementsButton
{
    const int PhotoSize = 100;

    public LabelWidget? keyAmount, PriceButton;
    public Button? AskKeysButton, BuyKeysButton;
    public FriendButton? friendScorePrefab;
    public SceneObject? friendListPanel;
    public Grid? ButtonGrid;

    /// <summary>One place stays free while a key is missing.</summary>
    public int maxFriends = 3;
    [NotStored] public List<FriendButton> friendScores = [];

    protected override Button? ActionButton => AskKeysButton;
    LevelParameters Place => currentLevelConfig!.levelParameters!;

    public override void Sync(LevelConfigAbstract level)
    {
        base.Sync(level);
        int keys = ProgressLogic.GetKeys(Place.campaign, Place.index), needed = levelRequirements.keys;
        if (BuyKeysButton != null)
        {
            BuyKeysButton.OnClick.Set(BuyKeys);
            // With all keys there the way in is free, and nobody should pay for it.
            UIUtils.SetEnabled(BuyKeysButton, keys < needed);
        }
        if (!Offer(levelRequirements.IsKeys, keys >= needed, AskKeys)) return;
        PriceButton?.Text = $"{GetKeysPrice()}";
        keyAmount?.Text = Localization.Format("keyAmount", keys, needed);
        AddFriends(keys, needed);
    }

    public int GetKeysPrice() => The.rubySetup.LevelUnlockPrice;
    public int NeededKeys() => ProgressLogic.GetRemainingKeys(Place.campaign, Place.index);
    public void AskKeys() => AskMassKeysPopup.ShowPopup(GiftType.UNLOCK, null);

    public void BuyKeys()
    {
        // Checked before paying, so a click with no key missing costs nothing.
        if (NeededKeys() < 1) return;
        if (!Wealth.Consume(WealthType.RUBIES, GetKeysPrice(), TransactionType.ConvertRubiesToKeys))
        {
            PopupManager.OpenShop(ShopFocusType.Ruby, null);
            return;
        }
        ProgressLogic.AddKeys(NeededKeys(), Place.campaign, Place.index);
        UnlockLevel();
    }

    public void AddFriends(int currentKeys, int neededKeys)
    {
        Log.Info("Total friends with keys:" + Friends.ListFriendsKeys().Count);
        Log.Info($"currentKeys:{currentKeys} neededKeys:{neededKeys} maxFriends:{maxFriends}");
        // With maxFriends at 3, holding one key of three passes 2 as the limit, and holding all
        // three passes 3. The limit stays at 1 even when maxFriends is 1.
        int most = Math.Max(1, currentKeys < neededKeys ? maxFriends - 1 : maxFriends);
        LevelGate.ListKeySenders(friendScores, friendScorePrefab, friendListPanel, ButtonGrid, most,
            static (row, friend) => row.SetFriendInfo(friend, MonsterKind.None, PhotoSize, PhotoSize));
    }
}
