/*
 * Turns developer keys into switches of GlobalSetup, a reset of the progress and changes of the
 * clock. Cheats does the polling and ends with ChangeTimeScale. The number pad changes the stored
 * default scale, while the shift keys set the clock directly and leave the default as it is.
 */
namespace Mirelglow;

public static partial class GlobalLogic
{
    const float SlowTimeScale = 0.1f, FastTimeScale = 10;

    /// <summary>The developer keys, once per frame. Only the first works without <see cref="GlobalSetup.cheats"/>.</summary>
    public static void Cheats()
    {
        if (Utils.GetKeyDown(Key.F2, control: true, alt: true, shift: true)) EnableDeveloper();
        if (!GlobalSetup.cheats) return;
        if (Utils.GetKeyDown(Key.F2)) ToggleBot();
        if (Utils.GetKeyDown(Key.F5)) GlobalSetup.kitEnabled = !GlobalSetup.kitEnabled;
        if (Utils.GetKeyDown(Key.F6)) GlobalSetup.showFps = !GlobalSetup.showFps;
        if (Utils.GetKeyDown(Key.Delete, control: true, alt: true, shift: true))
        {
            The.progress = The.setup.CreateDefaultSave();
            Saves.SaveProgressToServer();
        }
        ChangeTimeScale();
    }

    static void ChangeTimeScale()
    {
        float scale = (float)Clock.Scale;
        // Starts from the clock's present scale, so 1 becomes 1.5. The lower bound also gets a
        // scale of 0 moving again, which multiplying alone could not.
        if (Utils.GetKeyDown(Key.PadPlus)) SetDefaultTimeScale(Math.Clamp(scale * 1.5f, 0.011f, 99));
        else if (Utils.GetKeyDown(Key.PadMinus)) SetDefaultTimeScale(Math.Clamp(scale / 1.5f, 0.01f, 100));
        if (Utils.IsPaused()) return;
        if (Host.Current.Keys.WentDown(Key.LeftShift)) Utils.SetTimeScale(SlowTimeScale);
        if (Host.Current.Keys.WentDown(Key.RightShift)) Utils.SetTimeScale(FastTimeScale);
        if (Keys.WentUp(Key.LeftShift) || Keys.WentUp(Key.RightShift)) Utils.SetTimeScale(1);
    }

    static void SetDefaultTimeScale(float scale)
    {
        GlobalSetup.defaultTimeScale = scale;
        // While the bot plays, GetTimeScale answers the bot's scale, so the new default is stored
        // but takes effect only later.
        Utils.SetTimeScale(GlobalSetup.GetTimeScale());
    }

    /// <summary>The automatic player plays and buys without the store.</summary>
    public static void ToggleBot()
    {
        // Both switches get the same new value: stopping the bot also ends fake purchases that
        // were switched on separately.
        GlobalSetup.fakePurchases = GlobalSetup.bot = !GlobalSetup.bot;
        Utils.SetTimeScale(GlobalSetup.GetTimeScale());
    }

    public static void EnableDeveloper()
    {
        GlobalSetup.developer = true;
        var partner = The.partnerSetup.currentPartnerConfig;
        partner.profilesEnabled = partner.keyOptionsEnabled = partner.fullMultiplayer = true;
        partner.multiplayerDisabled = false;
    }
}
