namespace Mirevale.Server.Inbox;

/// <summary>What it says in one language: its letter of the first day, and beside the present of the second.</summary>
sealed record GreeterText(string Title, string Body, string CameBack);
