namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<LifePopup>] static void BuyLife()
    {
        if (Wealth.playerWealth == null) Wealth.Init();
        Wealth.Set(WealthType.LIVES, 1);
        Wealth.SetSecondsTilNextIncome(WealthType.LIVES, 1234);
        LifePopup.ShowPopup();
    }

    [Sample<LiveLostPopup>] static void LifeLost() => LiveLostPopup.ShowPopup(LostCondition.MovesOut, lives: 3, hasUnlimitedLives: false, () => { });
}
