namespace Mirevale.Server.Accounts;

/// <summary>The text of a sign-in email in one language. {Code} stands for the code.</summary>
sealed record CodeEmailText(string Subject, string Body, string AskTheHost);
