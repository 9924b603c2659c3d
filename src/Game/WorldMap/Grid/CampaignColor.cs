/*
 * Tints widgets, particles and buttons by the number of the campaign shown. Each instance enters a
 * shared list when created and leaves it when destroyed, and SyncAllColors repaints through that
 * list. The campaign is shared as well: at scene start, an instance that finds another one shown
 * sets it and repaints them all, while the rest repaint only themselves.
 */
namespace Mirelglow;

public enum CampaignColorKind { Default = 0, Shadow = 1, Static = 2, Reversed = 3 }

/// <summary>Tints its object after the campaign that is shown, so that one layout serves them all.</summary>
public sealed class CampaignColor : Component
{
    /// <summary>
    /// The palettes hold eleven colours, but ReverseColor cycles through 0 to 9; index 10 has to be
    /// set directly, and the next step from it leads to 0.
    /// </summary>
    const int LastCycled = 9;
    const float Hover = 1.2f, Pressed = 0.8f, Disabled = 0.4f;

    static readonly Color[] palette = Colors("88a3e1 88c0e1 88dee1 88e1c5 88e1a7 88e18a a3e188 c0e188 dee188 e1c588 e1a788");
    static readonly Color[] reversed = Colors("ff88bd ff88e4 f188ff c788ff 9f88ff 8897ff 88bdff 88e4ff 88fff1 88fff1 88ffc7");

    /// <summary>
    /// Kept in the host's state instead of static fields, so each host has its own list and
    /// campaign.
    /// </summary>
    sealed class Shared
    {
        public readonly List<CampaignColor> Living = [];
        public Campaign Campaign;
    }

    public CampaignColorKind colorKind;

    /// <summary>Which colour a <see cref="CampaignColorKind.Static"/> one keeps, 0 to 10.</summary>
    public int colorIndex;

    /// <summary>Its states follow, if it tints this object.</summary>
    public Button? button;

    public static List<CampaignColor> campaignColorsList => Host.Current.State<Shared>().Living;
    public static Campaign campaign { get => Host.Current.State<Shared>().Campaign; set => Host.Current.State<Shared>().Campaign = value; }

    protected override void OnCreated() => campaignColorsList.Add(this);
    /// <summary>
    /// Without this, SyncAllColors would go on repainting destroyed objects.
    /// </summary>
    protected override void OnDestroyed() => campaignColorsList.Remove(this);

    protected override void OnSceneStart()
    {
        // A grid has chosen its campaign by now, and that need not be the furthest.
        var shown = InParents<WorldMapSimpleScript>()?.currentCampaign ?? Campaign.None;
        // Outside a grid, or in one without a campaign, the furthest unlocked one counts.
        if (shown == Campaign.None) shown = ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal);
        if (campaign != shown) SyncAllColorsCampaigns(shown);
        else UpdateColor();
    }

    /// <summary>
    /// Campaigns count from 1 and the palettes from 0: campaign 1 takes entry 0 and campaign 11
    /// entry 10. Numbers outside that range fall back to the first colour through Pick. A kind
    /// without a case shows as plain red.
    /// </summary>
    public static Color GetColor(CampaignColorKind kind, int colorIndex) => kind switch
    {
        CampaignColorKind.Default => Pick(palette, (int)campaign - 1),
        CampaignColorKind.Reversed => Pick(reversed, (int)campaign - 1),
        CampaignColorKind.Static => Pick(palette, colorIndex),
        CampaignColorKind.Shadow => Color.Black.WithAlpha(50 / 255f),
        _ => new Color(1, 0, 0),
    };

    /// <summary>Lighter or darker by the factor, in whole steps of 255.</summary>
    public static Color ChangeColor(Color color, float factor)
    {
        return new(Change(color.R), Change(color.G), Change(color.B), color.A);

        // With factor 1.2, a part of 136 gives 163.2 and so 163, while 225 gives 270 and is capped
        // at 255. Rounding before the product keeps a float just under a whole step from losing
        // one.
        float Change(float part) => MathF.Floor(Math.Min(255, MathF.Round(part * 255) * factor)) / 255;
    }

    public void UpdateColor()
    {
        var color = GetColor(colorKind, colorIndex);
        Get<Widget>()?.Color = color;
        Get<ParticleEffect>()?.StartColor = color;
        // A button that tints some other object keeps its own colours; without a target it counts
        // as tinting its own object.
        if (button == null || (button.Target ?? button.Owner) != Owner) return;
        button.DefaultColor = color;
        button.HoverColor = ChangeColor(color, Hover);
        button.PressedColor = ChangeColor(color, Pressed);
        button.DisabledColor = ChangeColor(color, Disabled);
    }

    /// <summary>
    /// List.ForEach throws if the list changes meanwhile, so UpdateColor must not create or destroy
    /// an instance.
    /// </summary>
    public static void SyncAllColors() => campaignColorsList.ForEach(static each => each.UpdateColor());

    public static void SyncAllColorsCampaigns(Campaign newCampaign)
    {
        // Set before the repaint, because GetColor reads it.
        campaign = newCampaign;
        SyncAllColors();
    }

    /// <summary>The other palette, or for a fixed colour the next one.</summary>
    public void ReverseColor()
    {
        // A shadow has no counterpart and stays as it is.
        if (colorKind == CampaignColorKind.Static) colorIndex = colorIndex < LastCycled ? colorIndex + 1 : 0;
        else if (colorKind != CampaignColorKind.Shadow)
            colorKind = colorKind == CampaignColorKind.Default ? CampaignColorKind.Reversed : CampaignColorKind.Default;
        UpdateColor();
    }

    static Color Pick(Color[] colors, int index) => colors[index >= 0 && index < colors.Length ? index : 0];
    static Color[] Colors(string list) => [.. list.Split(' ').Select(static digits => Color.Parse("#" + digits))];
}
