namespace Mirelglow;

/// <summary>Gives each build the service of its partner.</summary>
public static class PaymentSystemFactory
{
    /// <summary>None for partners that the game doesn't serve.</summary>
    public static AbstractPaymentService? CreatePaymentService(SceneObject holder) => The.partnerSetup.partner switch
    {
        PartnerKind.PlaystoreAndroid or PartnerKind.PlaystoreAndroidNew or PartnerKind.PlaystoreAndoridSyncWealth => holder.GetOrAdd<AndroidPlayStore>(),
        PartnerKind.Nopay => holder.GetOrAdd<NopayPaymentService>(),
        _ => null,
    };
}

/// <summary>The usual store of this game.</summary>
public sealed class AndroidPlayStore : StandalonePaymentService;

/// <summary>A build that sells nothing.</summary>
public sealed class NopayPaymentService : StandalonePaymentService;
