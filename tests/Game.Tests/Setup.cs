using Mirelglow;

/// <summary>Every host that a test starts has the game's content.</summary>
[SetUpFixture]
public sealed class Setup
{
    /// <summary>
    /// The category of the tests in which the chapters act. All others meet maps on which nobody speaks and no level waits.
    /// </summary>
    public const string WithStory = "Story";

    [OneTimeSetUp]
    public void BringContent() => Host.Prepare = static host =>
    {
        GameContent.Bring(host);
        StoryOrder.IsTold = TestContext.CurrentContext.Test.AllCategories().Contains(WithStory);
    };
}
