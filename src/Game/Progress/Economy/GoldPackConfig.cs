namespace Mirelglow;

public enum GoldPack { Pack25 = 0, Pack50 = 1, Pack100 = 2, Pack200 = 3, Pack500 = 4, Pack1000 = 5 }

/// <summary>Gold for rubies; larger packs give more for each.</summary>
public sealed class GoldPackConfig(GoldPack pack, int ruby, int gold)
{
    public GoldPack Pack = pack;
    public int Gold = gold, Ruby = ruby;

    public int GetBonusGold() => Gold - The.rubySetup.RubiesToGoldRatio * Ruby;
}
