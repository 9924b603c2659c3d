namespace Mirelglow;

/// <summary>
/// What only the game and its server know: the key of their messages, and the texts that make a signature theirs. Whoever runs
/// a server puts the same values into its settings and the game's; without them the game plays on its own.
/// </summary>
static class ServerSecrets
{
    public static byte[] Key => LocalSettings.GetBytes("requestKey");
    public static byte[] Start => LocalSettings.GetBytes("requestStart");

    static string RequestSalt1 => LocalSettings.Get("requestSalt1");
    static string RequestSalt2 => LocalSettings.Get("requestSalt2");
    static string AnswerSalt1 => LocalSettings.Get("answerSalt1");
    static string AnswerSalt2 => LocalSettings.Get("answerSalt2");

    public static bool AreSet => Encryption.HasProtocolKey && RequestSalt1 != "" && RequestSalt2 != "" && AnswerSalt1 != "" && AnswerSalt2 != "";

    /// <param name="randomData">The request's own text: nobody can sign another request with an old signature.</param>
    public static string SignRequest(string body, string randomData) => Sign(RequestSalt1, body, RequestSalt2, randomData);
    public static string SignAnswer(string body, string randomData) => Sign(AnswerSalt1, body, AnswerSalt2, randomData);

    static string Sign(params ReadOnlySpan<string> parts) => Digest.Hex(Digest.Md5(string.Concat(parts)));
}
