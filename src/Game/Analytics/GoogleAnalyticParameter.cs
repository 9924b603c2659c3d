using System.Globalization;

namespace Mirelglow;

/// <summary>One hit for the service that knows events only as action, label and number.</summary>
public sealed record GoogleAnalyticParameter(string? EventAction, string? EventLabel, int EventValue)
{
    public const int GOOGLE_ANALYTIC_PARAMETER_COUNT = 3;

    /// <summary>A hit for each three; what is left over is dropped.</summary>
    public static List<GoogleAnalyticParameter> CreateGoogleAnalyticParameters(List<StatisticParameter> parameters) =>
    [
        .. from values in parameters.Select(parameter => parameter.ParameterValue).Chunk(GOOGLE_ANALYTIC_PARAMETER_COUNT)
           where values.Length == GOOGLE_ANALYTIC_PARAMETER_COUNT
           select new GoogleAnalyticParameter(values[0], values[1],
               int.TryParse(values[2], CultureInfo.InvariantCulture, out int number) ? number : 0),
    ];
}
