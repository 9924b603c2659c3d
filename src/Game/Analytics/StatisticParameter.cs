using System.Globalization;

namespace Mirelglow;

/// <summary>A named value of an event, for analytics services.</summary>
public sealed class StatisticParameter : IRecord
{
    public const string EVENT_ACTION = "event_action";
    public const string EVENT_LABEL = "event_label";
    public const string EVENT_VALUE = "event_value";

    [Json] public string? ParameterName;
    [Json] public string? ParameterValue;

    public StatisticParameter() { }
    public StatisticParameter(EStatisticParameter kind, object value) : this(EnumText.Name(kind), value) { }

    public StatisticParameter(string name, object value)
    {
        ParameterName = name;
        ParameterValue = Convert.ToString(value, CultureInfo.InvariantCulture);
    }

    public static List<StatisticParameter> CreateStatisticParameters(string action, string label, int value) =>
        [new(EVENT_ACTION, action), new(EVENT_LABEL, label), new(EVENT_VALUE, value)];

    /// <summary>For the service that tells texts from numbers: all of these are texts.</summary>
    public static ServiceParameter[] ConvertToFirebaseParameters(List<StatisticParameter> parameters) =>
        [.. parameters.Select(parameter => new ServiceParameter(parameter.ParameterName ?? "", parameter.ParameterValue ?? ""))];

    public static ServiceParameter[] ConvertToFirebaseParameters(string action, string label, int value) =>
    [
        new(EVENT_ACTION, StatisticEventUtils.StringFormatForEvent(action)),
        new(EVENT_LABEL, StatisticEventUtils.StringFormatForEvent(label)),
        new(EVENT_VALUE, value),
    ];

    /// <summary>For the services that take a map. It is made when it is read.</summary>
    public static IEnumerable<ServiceParameter> LastOfEachName(List<StatisticParameter> parameters) =>
        parameters.GroupBy(parameter => parameter.ParameterName ?? "",
            (name, all) => new ServiceParameter(name, all.Last().ParameterValue));
}
