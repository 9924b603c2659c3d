namespace Mirelglow;

/// <summary>Where statistics go.</summary>
public enum EStatisticsCollectorKind
{
    None = 0,
    Splunk = 1,
    Umeng = 2,
    PHP = 3,
    Kakao = 4,
    Firebase = 5,
    Tenjin = 6,
    EngineAnalytics = 7,
    AppsFlyer = 8,
    DeltaDNA = 9,
}
