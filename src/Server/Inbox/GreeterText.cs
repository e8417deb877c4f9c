namespace Mirevale.Server.Inbox;

/// <summary>The welcome message of the first day and the text of the gift for coming back, in one language.</summary>
sealed record GreeterText(string Title, string Body, string CameBack);
