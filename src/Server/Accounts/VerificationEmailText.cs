namespace Mirevale.Server.Accounts;

/// <summary>The sign-in email in one language. {Code} is a placeholder for the sign-in code.</summary>
sealed record VerificationEmailText(string Subject, string Body, string AskTheHost);
