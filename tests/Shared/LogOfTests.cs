using System.Text;

/// <summary>The game's log lines belong to the test that wrote them: shown when it fails, not between the results.</summary>
[SetUpFixture]
public sealed class LogOfTests
{
    [OneTimeSetUp]
    public void Redirect() => Console.SetError(new OutputOfRunningTest());

    sealed class OutputOfRunningTest : TextWriter
    {
        public override Encoding Encoding => Encoding.UTF8;
        public override void Write(char value) => TestContext.Out.Write(value);
        public override void Write(string? value) => TestContext.Out.Write(value);
        public override void WriteLine(string? value) => TestContext.Out.WriteLine(value);
    }
}
