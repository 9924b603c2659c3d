using NUnit.Framework.Interfaces;

[assembly: LeftHosts]

/// <summary>Ends the host that a failing test has left behind: with it running, all later tests of that thread would fail too.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class LeftHostsAttribute : Attribute, ITestAction
{
    public ActionTargets Targets => ActionTargets.Test;
    public void BeforeTest(ITest test) { }
    public void AfterTest(ITest test) => Host.Running?.Dispose();
}
