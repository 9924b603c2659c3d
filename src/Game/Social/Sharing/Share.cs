namespace Mirelglow;

/// <summary>Tells others of a win or a bonus. The partner decides how the post reaches them.</summary>
public static class Share
{
    static AbstractPaymentService? Partner
    {
        get
        {
            // Sample screens and the editor run without one.
            if (The.paymentService == null) Log.Warning("No paymentService exists!!");
            return The.paymentService;
        }
    }

    public static bool CanShare() => Partner?.CanShare() ?? false;

    /// <summary>The partner wants posts without being asked.</summary>
    public static bool AutoShare() => Partner?.AutoShare() ?? false;
    public static string GetPartnerShareIcon() => The.partnerSetup.currentPartnerConfig.partnerShareIcon;

    public static void ShareWin(int stars, DifficultyLevel difficulty, bool automatic) =>
        Partner?.CallStreamPublish(GlobalLogic.GetShareObjectWin(stars, difficulty), automatic);

    public static void ShareBonus(BonusResponse bonus, bool automatic)
    {
        if (Partner is { } partner && ShareFunctions.GetShareObjectBonus(bonus) is { } post) partner.CallStreamPublish(post, automatic);
    }
}
