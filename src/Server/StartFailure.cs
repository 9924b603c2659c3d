namespace Mirelglow.Backend;

/// <summary>A file of the server is not as it must be. The message is for whoever runs it, and holds no secret.</summary>
public sealed class StartFailure(string message, Exception? cause = null) : Exception(message, cause);
