namespace Mirelglow;

/// <summary>Gives each build the service of its partner.</summary>
public static class PaymentSystemFactory
{
    /// <summary>None for partners that the game doesn't serve.</summary>
    /// <param name="replace">Adds a new one although the holder has one.</param>
    public static AbstractPaymentService? CreatePaymentService(SceneObject holder, bool replace = false)
    {
        var present = holder.Get<AbstractPaymentService>();
        if (present != null && !replace)
        {
            Log.Info("Already has payment service: " + present.GetType().Name);
            return present;
        }
        var kind = The.partnerSetup.partner;
        Log.Info("Current partner: " + kind);
        AbstractPaymentService? service = kind switch
        {
            PartnerKind.Nopay => holder.Add<NopayPaymentService>(),
            PartnerKind.PlaystoreAndroid or PartnerKind.PlaystoreAndroidNew or PartnerKind.PlaystoreAndoridSyncWealth =>
                holder.Add<AndroidPlayStore>(),
            PartnerKind.Xiaomi => holder.Add<XiaomiPaymentService>(),
            PartnerKind.Kakao => holder.Add<KakaoPaymentServiceEngine>(),
            PartnerKind.KakaoUnauthorized => holder.Add<KakaoAndroidPlayStoreUnauthorized>(),
            _ => null,
        };
        if (service == null) Log.Error($"Cannot use {kind} in unknown target");
        return service ?? present;
    }
}
