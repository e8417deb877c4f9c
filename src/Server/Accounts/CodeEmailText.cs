namespace Mirevale.Server.Accounts;

/// <summary>A letter in one language, with {Code} in it.</summary>
sealed record CodeEmailText(string Subject, string Body, string AskTheHost);
