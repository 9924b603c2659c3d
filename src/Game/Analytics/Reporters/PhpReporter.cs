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

    public override bool NeedsNetwork => !string.IsNullOrEmpty(The.config.logsUrl);

    public override void Write(GameUpdate update)
    {
        if (!NeedsNetwork) return;
        foreach (var stats in update.stats.Chunk(MostInARequest)) CommonScript.StartCoroutine(SendRoutine(new GameUpdate([.. stats])));
    }

    static IEnumerator SendRoutine(GameUpdate update)
    {
        var text = Work.Run(() => Net.EscapeForm(update.Serialize()));
        yield return null;
        // The client's id itself is its login, and addresses end up in logs.
        string script = The.config.logsUrl + "/log.php", query = $"s={text.Result}&clientid={Auth.AliasOf(Auth.GetClientUid())}"
            + $"&partner={EnumText.Name(The.partnerSetup.partner)}&game={Net.EscapeForm(The.config.bundleID)}&version={Net.EscapeForm(The.config.Version)}";
        if (query.Length <= LongestQuery) Net.Get($"{script}?{query}");
        else Net.Send(new NetRequest(script) { Method = "POST", Body = Encoding.UTF8.GetBytes(query) });
    }
}
