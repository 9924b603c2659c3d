namespace Mirelglow;

/// <summary>A partner platform: its login, friends and store.</summary>
public abstract class AbstractPaymentService : Component;
