namespace Glow.Tests;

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

    [Test]
    public void Notices_come_at_their_time_also_while_the_window_is_hidden()
    {
        using var host = Host.Headless(utc: "2031-05-04 09:00");
        var shown = ((MemoryPlatform)host.Platform).Notifications;
        var start = new DateTime(2031, 5, 4, 9, 0, 0, DateTimeKind.Utc);
        Notices.Schedule(start.AddSeconds(2), "never", "", 1);
        Notices.Schedule(start.AddSeconds(1), "Mirelglow", "Your lives are full.", 1);
        Notices.Schedule(start.AddSeconds(1), "cancelled", "", 2);
        Notices.Schedule(start.AddHours(1), "later", "", 3);
        Notices.Cancel(2);
        host.Run(50);
        Assert.That(shown, Is.Empty);
        host.Run(20);
        Assert.That(shown, Is.EqualTo(new[] { ("Mirelglow", "Your lives are full.") }));
        ((IFrameDriver)host).Idle(start.AddHours(2));
        Assert.That(shown[^1].Title, Is.EqualTo("later"));
    }

    [TestCase("de_DE.UTF-8", "German")] [TestCase("zh-TW", "Chinese")] [TestCase("fa", "Persian")]
    [TestCase("EN", "English")] [TestCase("xx", null)]
    public void Languages_have_plain_English_names(string code, string? name) => Assert.That(LanguageNames.Find(code), Is.EqualTo(name));

    [TestCase(100, 50, 900, 650, 100, 50, 900, 650, TestName = "A window that fits stays")]
    [TestCase(2400, -300, 900, 650, 466, 0, 900, 650, TestName = "A window comes back from a display that is gone")]
    [TestCase(300, 100, 720, 1280, 300, 0, 720, 768, TestName = "A window shrinks to a smaller display")]
    public void A_window_fits_its_display(int x, int y, int width, int height, params int[] expected)
    {
        var place = new WindowPlace { X = x, Y = y, Width = width, Height = height }.Within(0, 0, 1366, 768);
        Assert.That(new[] { place.X, place.Y, place.Width, place.Height }, Is.EqualTo(expected));
    }
}
