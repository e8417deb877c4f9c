namespace Mirevale.Services.Analytics;

public record StatisticsParam(string Name, object? Value);
