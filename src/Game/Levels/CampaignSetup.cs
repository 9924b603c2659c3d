namespace Mirelglow;

/// <summary>The order of campaigns and what opens them.</summary>
public abstract class CampaignSetupAbstract;

/// <summary>This game's campaigns.</summary>
public sealed class CampaignSetup : CampaignSetupAbstract;
