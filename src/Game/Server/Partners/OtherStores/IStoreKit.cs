namespace Mirelglow;

/// <summary>
/// The kit that a store puts on the device. It answers on the main thread, by calling an operation of the component
/// that waits for it with one text.
/// </summary>
public interface IStoreKit
{
    /// <param name="adapter">The kit's class for this store.</param>
    void Call(string adapter, string api, string[] arguments);
}
