using Mirelglow;

/// <summary>Every host that a test starts has the game's content.</summary>
[SetUpFixture]
public sealed class Setup
{
    [OneTimeSetUp] public void BringContent() => Host.Prepare = GameContent.Bring;
}
