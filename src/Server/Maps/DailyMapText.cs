namespace Mirevale.Server.Maps;

/// <summary>What the news say about today's map, whichever it is.</summary>
sealed record DailyMapText(string Title, string About, string Go);
