namespace Mirelglow;

/// <summary>A record that the server sends, or that is kept in the server's form: it carries its class name.</summary>
[Tagged]
public abstract class RequestDecoder<T> : IRecord, IAfterReading where T : RequestDecoder<T>
{
    public virtual void OnDeserialized() { }
}
