namespace Mirelglow;

/// <summary>
/// Whoever copies the whole data folder to another machine has two devices from then on. What stands for one of them is made anew there:
/// its name in the receipts, and the next ping, whose answer would come to both.
/// </summary>
static class CopiedFolder
{
    const string MachineKey = "machine";

    public static void Check()
    {
        var facts = Device.Facts;
        string machine = Auth.AliasOf($"{facts.Name} {facts.Model} {facts.Processor}");
        if (Store.Get(MachineKey, machine) != machine)
        {
            Store.Delete(ProgressAbstract.DeviceKey);
            Store.Delete(Integration.OpenPingKey);
        }
        Store.Set(MachineKey, machine);
    }
}
