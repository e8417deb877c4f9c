namespace Mirevale.Server.Accounts;

/// <summary>The sign-in email in one language. {Code} is a placeholder for the sign-in code, {Server} for the server's name.</summary>
/// <param name="SendersServer">The server's name in emails if the host hasn't set a public URL. {Sender} is a placeholder for the sender's address.</param>
/// <param name="MyServer">The server's name in codes the host passes on, if there is no public URL.</param>
sealed record VerificationEmailText(string Subject, string Body, string SendersServer, string MyServer, string AskTheHost);
