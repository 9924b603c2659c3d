namespace Mirelglow;

public static partial class Auth
{
    sealed class Answer
    {
        public LoginData? Data;
    }

    /// <summary>What the server said at the last login.</summary>
    public static LoginData? loginData { get => Host.Current.State<Answer>().Data; set => Host.Current.State<Answer>().Data = value; }
}

public sealed class LoginData : IRecord
{
    /// <summary>Waiting to be shown.</summary>
    [Json] public List<BonusResponse> bonuses = [];
}
