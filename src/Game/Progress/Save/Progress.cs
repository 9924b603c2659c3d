namespace Mirelglow;

/// <summary>This game's save.</summary>
public sealed class Progress : ProgressAbstract
{
    public static Progress CreateDefaultSave()
    {
        var progress = new Progress();
        ProgressLogic.SetupDefaultSave(progress);
        return progress;
    }

    public override string Serialize() => this.SerializeJson().ToString();

    /// <summary>None when the text holds no JSON object.</summary>
    public static Progress? Deserialize(string text) => RecordOperations.Deserialize<Progress>(text);
}
