namespace Mirelglow;

public enum RecipeStateKind { None = 0, Production = 21, ProductionDone = 22 }

/// <summary>A recipe that a building produces.</summary>
[Tagged, DecodedBy<AutoJsonDecoderCitybuilder>]
public abstract class RecipeProgress : IRecord
{
    [Json] public string? id;
    [Json] public RecipeStateKind state;
    /// <summary>Unix seconds: when the present cycle began and when it is due.</summary>
    [Json] public int lastProductionTime, nextProductionTime;
}

/// <summary>Begins anew after each cycle.</summary>
public sealed class RecipeProgressRegular : RecipeProgress;

/// <summary>Runs once, for a condition of a quest.</summary>
public sealed class RecipeProgressForQuest : RecipeProgress
{
    [Json] public EQuestType questType;
    /// <summary>The condition's place in its quest.</summary>
    [Json] public int index;
}
