namespace Mirevale.Services.Analytics;

/// <summary>A parameter of an analytics event.</summary>
public record StatisticsParam(string Name, object? Value);
