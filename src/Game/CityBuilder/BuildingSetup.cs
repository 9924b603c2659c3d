namespace Mirelglow;

/// <summary>The buildings of the village.</summary>
public sealed class BuildingSetup : BuildingSetupAbstract
{
    public static BuildingSetup GetInstance() => Host.Current.State<BuildingSetup>();
}
