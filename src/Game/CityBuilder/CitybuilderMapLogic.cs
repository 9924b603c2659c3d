namespace Mirelglow;

/// <summary>What happens on the village's map.</summary>
public static class CitybuilderMapLogic
{
    /// <summary>Refreshes the counters of this thing.</summary>
    public static void UpdateItemListener(EQuestType quest) { }
}
