namespace Mirevale.Server.Accounts;

/// <summary>The sign-in email in one language. {Code} is replaced with the code.</summary>
sealed record CodeEmailText(string Subject, string Body, string AskTheHost);
