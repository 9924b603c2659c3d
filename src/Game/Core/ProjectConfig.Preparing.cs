/*
 * Turns the configuration's lists into sets and dictionaries, with flagsSet doubling as the mark
 * that this is done, which is why Reset clears it before it calls Prepare.
 */
namespace Mirelglow;

public sealed partial class ProjectConfig
{
    /// <summary>Builds the look-ups that the game reads. A second call changes nothing.</summary>
    public void Prepare()
    {
        if (flagsSet != null) return;
        CommonScript.SetDeviceID();
        flagsSet = [.. flags];
        leaderboardsGooglePlayDict = [];
        // Assigning by key lets the last of two equal keys win, where Add would throw.
        foreach (var pair in leaderboardsGooglePlay) leaderboardsGooglePlayDict[pair.key ?? ""] = pair.value ?? "";
        PreparePartners();
        PreparePrices();
    }

    /// <summary>Builds the look-ups again after a change.</summary>
    public void Reset()
    {
        flagsSet = null;
        Prepare();
    }

    void PreparePartners()
    {
        supportedPartnersSet = [.. supportedPartners ?? []];
        PartnerConfig partner = The.partnerSetup.currentPartnerConfig;
        // The partner's logins join the configured ones; a partner already in the set is not
        // doubled.
        if (partner.canLoginWithFb) supportedPartnersSet.Add(PartnerKind.Facebook);
        if (partner.canLoginWithKakao) supportedPartnersSet.Add(PartnerKind.Kakao);
    }

    void PreparePrices()
    {
        // Without prices here the current partner keeps its own map.
        if (prices is not { Count: > 0 }) return;
        pricesMap = [];
        foreach (var pair in prices)
            if (pair.value != null) pricesMap[pair.purchaseKind] = pair.value;
        The.partnerSetup.currentPartnerConfig.prices = pricesMap;
    }
}
