namespace Mirevale.Server.Accounts;

/// <summary>A letter in one language, with {Code} in it.</summary>
sealed record LetterText(string Subject, string Body, string AskTheHost);
