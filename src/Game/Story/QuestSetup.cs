namespace Mirelglow;

/// <summary>The quests of the story.</summary>
public sealed class QuestSetup : QuestSetupCityBuilder
{
    public static QuestSetup GetInstance() => Host.Current.State<QuestSetup>();
}
