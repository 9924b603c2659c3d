using System.Collections;
using System.Text;
using Work = System.Threading.Tasks.Task;

namespace Mirelglow;

/// <summary>Sends batches to the log script of the server that the player has named, and never asks what became of them.</summary>
public sealed class PhpReporter : AbstractStatisticReporter
{
    /// <summary>Web servers refuse longer addresses.</summary>
    const int LongestQuery = 6000;
    /// <summary>What has piled up offline goes in pieces that the script keeps whole.</summary>
    const int MostInARequest = 12;

    /// <summary>A worker makes each text while the frame goes on. One that no worker has begun is made when it is sent.</summary>
    readonly Queue<Lazy<string>> unsent = new();

    public override bool NeedsNetwork => !string.IsNullOrEmpty(The.config.logsUrl);

    public override void Write(GameUpdate update)
    {
        if (!NeedsNetwork) return;
        foreach (var stats in update.stats.Chunk(MostInARequest))
        {
            var text = new Lazy<string>(() => Net.EscapeForm(new GameUpdate([.. stats]).Serialize()));
            unsent.Enqueue(text);
            Work.Run(() => text.Value);
            CommonScript.StartCoroutine(SendRoutine());
        }
    }

    // The event that tells of the game's end has no next frame.
    public override void Shutdown()
    {
        while (unsent.TryDequeue(out var text)) Send(text.Value);
    }

    IEnumerator SendRoutine()
    {
        yield return null;
        if (unsent.TryDequeue(out var text)) Send(text.Value);
    }

    static void Send(string batch)
    {
        // The client's id itself is its login, and addresses end up in logs.
        string script = The.config.logsUrl + "/log.php", query = $"s={batch}&clientid={Auth.AliasOf(Auth.GetClientUid())}"
            + $"&partner={EnumText.Name(The.partnerSetup.partner)}&game={Net.EscapeForm(The.config.bundleID)}"
            + $"&version={Net.EscapeForm(The.config.Version)}";
        Net.Send(query.Length <= LongestQuery
            ? new NetRequest($"{script}?{query}") { IsAwaitedAtEnd = true }
            : new NetRequest(script) { Method = "POST", Body = Encoding.UTF8.GetBytes(query), IsAwaitedAtEnd = true });
    }
}
