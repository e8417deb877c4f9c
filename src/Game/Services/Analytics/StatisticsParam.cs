namespace Mirevale.Services.Analytics;

/// <summary>Belongs to a named event.</summary>
public record StatisticsParam(string Name, object? Value);
