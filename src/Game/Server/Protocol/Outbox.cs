namespace Mirelglow;

/// <summary>
/// What the server must hear although the player has moved on: the letter that it answers has left the mailbox. So a request stays on the
/// device until the server has confirmed it, over restarts too. It is repeated with its random text, and thus never counts twice.
/// </summary>
public sealed class Outbox : RequestDecoder<Outbox>
{
    const string Key = "outbox";
    const int MostKept = 200;

    [Json] public List<KeptRequest> requests = [];

    sealed class Kept
    {
        public Outbox Record = IntegrationUtils.ReadPrefs<Outbox>(Key)!;
    }

    static Outbox Record => Host.Current.State<Kept>().Record;

    public override void OnDeserialized() => requests.RemoveAll(request => request == null);

    public static void Send(AbstractRequest request)
    {
        Record.requests.Add(new KeptRequest(request));
        if (Record.requests.Count > MostKept) Record.requests.RemoveAt(0);
        Save();
        CatchUp();
    }

    /// <summary>Sends all that has had no answer yet.</summary>
    public static void CatchUp()
    {
        if (!Auth.IsAuthorized()) return;
        foreach (var kept in Record.requests.FindAll(static request => !request.IsUnderWay))
        {
            kept.IsUnderWay = true;
            Server.SendPostRequest(Server.WrapRequest(new RepeatedRequest(kept)), answer =>
            {
                kept.IsUnderWay = false;
                // What the server can never take must not be sent for ever.
                if ((WWWRequestEncoder.IsConfirmed(answer, out string? refusal) || refusal == ErrorException.InvalidArguments)
                    && Record.requests.Remove(kept))
                    Save();
            });
        }
    }

    /// <summary>They were the deleted account's.</summary>
    public static void Forget()
    {
        Record.requests.Clear();
        Save();
    }

    static void Save() => IntegrationUtils.SaveToPrefs(Key, Record);
}

/// <summary>A request as it goes over the line, but for the login: the next run has another.</summary>
public sealed class KeptRequest : IRecord
{
    [Json] public string path = "", body = "", randomData = "";

    public bool IsUnderWay;

    public KeptRequest() { }

    public KeptRequest(AbstractRequest request) =>
        (path, body, randomData) = (request.url, request.Serialize(), WWWRequestEncoder.GetRandomData());
}

sealed class RepeatedRequest : AbstractRequest
{
    readonly KeptRequest kept;

    public RepeatedRequest(KeptRequest kept) => (this.kept, randomData) = (kept, kept.randomData);

    public override string url => kept.path;
    public override string Serialize() => kept.body;
}
