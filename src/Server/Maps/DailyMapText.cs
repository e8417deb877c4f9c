namespace Mirevale.Server.Maps;

/// <summary>The labels on the news page about the map of the day, in one language.</summary>
sealed record DailyMapText(string Title, string About, string Go);
