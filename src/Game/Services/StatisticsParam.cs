namespace Mirevale.Services;

/// <summary>Belongs to a named event.</summary>
public record StatisticsParam(string Name, object? Value);
