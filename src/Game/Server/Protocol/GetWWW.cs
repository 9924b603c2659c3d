/*
 * Starts a GET or a form POST in the constructor and then serves as a view of its reply. Without
 * an address there is no transfer: www stays null for good, the reading members log an error and
 * give an empty result, and a waiting routine goes on at once.
 */
namespace Mirelglow;

/// <summary>
/// A plain download that begins at once; a routine can wait for it. Without an address it is over at once, with an error.
/// </summary>
public sealed class GetWWW : IWaitable
{
    public readonly string url;
    readonly Transfer? www;

    public GetWWW(string? url) : this(url, null, "Trying to open emmpty link") { }

    /// <summary>Posts a form.</summary>
    public GetWWW(string? url, IEnumerable<(string Name, string Value)> postData) : this(url, postData, "Trying to open empty link") { }

    /// <summary>
    /// A null form means GET; even an empty one means POST. Only spaces are escaped here, so "a b"
    /// becomes "a%20b" and the caller must have escaped the rest.
    /// </summary>
    GetWWW(string? address, IEnumerable<(string Name, string Value)>? form, string withoutAddress)
    {
        url = (address ?? "").Replace(" ", "%20", StringComparison.Ordinal);
        if (url == "") Log.Error(withoutAddress);
        else www = form == null ? Net.Get(url) : Net.Send(FormRequest(url, form));
    }

    /// <summary>
    /// Names and values are escaped one by one before joining, so that the = and &amp; put in here
    /// remain the only separators.
    /// </summary>
    public static NetRequest FormRequest(string url, IEnumerable<(string Name, string Value)> form) => new(url)
    {
        Method = "POST",
        FailsOnErrorStatus = true,
        Headers = { ("Content-Type", "application/x-www-form-urlencoded") },
        Body = System.Text.Encoding.UTF8.GetBytes(
            string.Join('&', form.Select(part => $"{Net.EscapeForm(part.Name)}={Net.EscapeForm(part.Value)}"))),
    };

    /// <summary>None when the download came through.</summary>
    public string? error => www == null ? NotStarted("getting error") : www.Reply.Failure;
    public string text => Started("getting text")?.Reply.Text ?? "";
    public Texture? texture => Started("getting texture")?.Reply.ReadPicture();
    public bool isDone => Started("checking done")?.IsFinished ?? true;

    /// <summary>
    /// Unlike isDone it logs nothing when there was no transfer.
    /// </summary>
    bool IWaitable.IsFinished => www?.IsFinished ?? true;

    public Transfer? Get() => www;
    public Dictionary<string, string> GetResponseHeaders() => Started("getting headers")?.Reply.Headers ?? [];

    /// <summary>The picture that came takes the place of the texture's, at the texture's size.</summary>
    public void LoadImageIntoTexture(Texture target)
    {
        // With no bytes a single zero byte is decoded instead; that is no picture, so the result
        // is null and the texture keeps its content.
        using var picture =
            SkiaSharp.SKImage.FromEncodedData(Started("getting texture")?.Reply.Bytes is { Length: > 0 } bytes ? bytes : [0]);
        if (picture == null) return;
        target.Paint(canvas =>
        {
            // Otherwise the old picture would show through transparent places of the new one.
            canvas.Clear();
            canvas.DrawImage(picture, SkiaSharp.SKRect.Create(target.Width, target.Height),
                new SkiaSharp.SKSamplingOptions(SkiaSharp.SKFilterMode.Linear));
        });
    }

    Transfer? Started(string doing)
    {
        if (www == null) NotStarted(doing);
        return www;
    }

    string NotStarted(string doing)
    {
        string line = $"WWW was null, while {doing}: {url}";
        Log.Error(line);
        return line;
    }
}
