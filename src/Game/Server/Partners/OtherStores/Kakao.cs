namespace Mirelglow;

/// <summary>Another service, in Korean.</summary>
public sealed class KakaoPaymentService : ProxyPaymentService
{
    public override Language GetDefaultLanguage() => Language.Korean;
}

/// <summary>The service of the Korean build.</summary>
public sealed class KakaoPaymentServiceEngine : ProxyPaymentService;

/// <summary>Marks the loader of the Korean build, which has nothing to wait for.</summary>
public sealed class KakaoLoader : Component;
