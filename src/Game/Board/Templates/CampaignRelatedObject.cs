namespace Mirelglow;

/// <summary>What a piece looks like in one campaign.</summary>
[Data]
public sealed class CampaignRelatedObject
{
    /// <summary>None: everywhere else.</summary>
    public Campaign campaign;
    public SceneObject? go;

    /// <summary>Shows the campaign's own look, else the one for all others.</summary>
    public static void SetActiveObject(List<CampaignRelatedObject> list, Campaign currentCampaign)
    {
        foreach (var entry in list)
            if (entry.go != null) entry.go.Active = false;
        var shown = list.Find(entry => entry.campaign == currentCampaign) ?? list.FindLast(entry => entry.campaign == Campaign.None);
        if (shown == null) Log.Error("defaultObject not found");
        else if (shown.go != null) shown.go.Active = true;
    }
}
