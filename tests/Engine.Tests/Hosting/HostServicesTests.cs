/*
 * Checks that a headless host keeps stored values, prepared server replies and logged errors to
 * itself. The static Store, Net and Log work on the host that is running, so the first one is
 * disposed before the next begins.
 */
namespace Glow.Tests;

public class HostServicesTests
{
    [Test]
    public void A_run_has_its_own_values_servers_and_errors()
    {
        using (Host host = Host.Headless())
        {
            host.Answer("save/info", "{\"a\":1}", afterFrames: 3);
            host.Refuse("ping");
            Store.Set("answer", "none");
            // The prepared path matches without server name and query. The reply needs three
            // frames, so after two the old value must still stand.
            Net.Get("https://game.invalid/save/info?x=1", reply => Store.Set("answer", reply.Text));
            var ping = Net.Get("https://game.invalid/ping");
            host.Run(2);
            Assert.That((Store.Get("answer", ""), ping.Reply.Failure), Is.EqualTo(("none", "no connection")));
            host.Run(1);
            Assert.That(Store.Get("answer", ""), Is.EqualTo("{\"a\":1}"));

            host.Log.AllowError("normal");
            Log.Error("a normal error");
            host.Run();
            Log.Error("a bad error");
            // An error that wasn't allowed surfaces as an exception from the next Run, not where
            // it was logged.
            Assert.That(() => host.Run(), Throws.InvalidOperationException.With.Message.Contains("a bad error"));
        }
        using Host next = Host.Headless();
        Assert.That(Store.Has("answer"), Is.False);
        next.Run();
    }
}
