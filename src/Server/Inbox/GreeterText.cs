namespace Mirevale.Server.Inbox;

/// <summary>The welcome message and the text of the welcome-back gift, in one language.</summary>
sealed record GreeterText(string Title, string Body, string CameBack);
