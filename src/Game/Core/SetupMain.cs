namespace Mirelglow;

/// <summary>This game's switches.</summary>
public sealed partial class SetupMain : Setup
{
    public override bool LegacyDeviceUniqueIdentifier => The.config.skin == "Morvane";
    public override bool editorEnabled => true;
    public override bool levelPatchEnabled => true;
}
