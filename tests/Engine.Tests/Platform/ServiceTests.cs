namespace Engine.Tests.Platform;

public class ServiceTests
{
    [TestCase("https://example.org/a b?c=1", true)]
    [TestCase("http://example.org", true)]
    [TestCase("mailto:help@example.org?subject=Hello", true)]
    [TestCase("file:///etc/passwd", false)]
    [TestCase("market://details?id=1", false)]
    [TestCase("javascript:alert(1)", false)]
    [TestCase("--help", false)]
    [TestCase("", false)]
    public void Only_addresses_of_the_web_and_mail_leave_the_game(string address, bool opens)
    {
        using var platform = new MemoryPlatform();
        Assert.That(platform.OpenAddress(address), Is.EqualTo(opens));
        Assert.That(platform.OpenedAddresses, Has.Count.EqualTo(opens ? 1 : 0));
    }

    [TestCase("de_DE.UTF-8", "German")] [TestCase("zh-TW", "Chinese")] [TestCase("fa", "Persian")] [TestCase("EN", "English")] [TestCase("xx", null)]
    public void Languages_have_plain_English_names(string code, string? name) => Assert.That(LanguageNames.Find(code), Is.EqualTo(name));
}
