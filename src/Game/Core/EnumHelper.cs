namespace Mirelglow;

/// <summary>Questions about kinds that belong to no single subsystem.</summary>
public static class EnumHelper
{
    sealed class Table
    {
        public readonly Dictionary<Race, MonsterKind> RaceMonsterKinds = [];
    }

    /// <summary>The characters that stand for races; this game has none.</summary>
    public static Dictionary<Race, MonsterKind> RaceMonsterKinds => Host.Current.State<Table>().RaceMonsterKinds;

    /// <summary>Whether several can be bought ahead.</summary>
    public static bool Stackable(SpellKind kind) => kind is not (SpellKind.AddMoves or SpellKind.AddTime);

    /// <summary>The campaign's place among all, from 0; 0 also for an unknown one.</summary>
    public static int CampaignToInt(Campaign campaign)
    {
        var campaigns = EnumText.Values<Campaign>();
        for (int i = 0; i < campaigns.Count; i++)
            if (campaigns[i] == campaign) return i;
        return 0;
    }
}
