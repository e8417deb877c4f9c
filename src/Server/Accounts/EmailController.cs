using Dapper;
using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using MimeKit;
using Mirevale.Server.Core;
using Mirevale.Server.Players;

namespace Mirevale.Server.Accounts;

/// <summary>Signs players in with a code sent by email. Never reveals whether an address has an account.</summary>
[ApiController, AllowAnonymous]
public class EmailController(SqliteConnection db, PlayerStore players, EmailVerificationCodes codes, Mailer mailer, Tokens tokens) : ControllerBase
{
    [HttpPost(ApiPaths.EmailSend)]
    public async Task<EmailSendCodeResponse> SendCode(EmailSendCodeRequest request, CancellationToken cancellationToken)
    {
        if (!IsAddress(request.Email))
            return new(EmailSendCodeResponse.Outcome.InvalidEmailFormat);
        if (await codes.CreateCode(request.Email!, request.DeviceSecret, RateLimits.GetNetwork(HttpContext.Connection.RemoteIpAddress), cancellationToken) is not { } code)
            return new(EmailSendCodeResponse.Outcome.TooManyCodesSentTryLater) { Message = mailer.GetHint(request.Language) };
        return await mailer.TrySend(request.Email!, request.Language, code)
            ? new(EmailSendCodeResponse.Outcome.SuccessWaitForVerify) { Message = mailer.GetHint(request.Language) }
            : new(EmailSendCodeResponse.Outcome.FailedToSendEmail);
    }

    /// <summary>Signs the player in, creating an account the first time.</summary>
    [Transaction, HttpPost(ApiPaths.EmailVerify)]
    public AuthResponse_Email VerifyCode(AuthRequest_Email request)
    {
        if (!IsAddress(request.Email))
            return new(AuthResponse_Email.Outcome.InvalidEmailFormat);
        AuthResponse_Email.Outcome outcome = codes.CheckCode(db, request.Email!, request.DeviceSecret, request.Otp ?? "");
        if (outcome != AuthResponse_Email.Outcome.Success)
            return new(outcome);
        var login = new { provider = AuthProviders.Email, key = codes.HashAddress(request.Email!) };
        int player = db.QuerySingleOrDefault<int?>("SELECT player FROM logins WHERE provider = @provider AND key = @key", login) ?? players.Create(login.provider, login.key);
        codes.RememberDevice(db, request.Email!, request.DeviceSecret, player);
        return players.SignIn(new AuthResponse_Email(outcome), player, tokens);
    }

    /// <summary>Returns whether the text is a plain email address. Rejects names and comments, which mail headers allow, because they would let one mailbox open many accounts.</summary>
    static bool IsAddress(string? text) => NetworkUtils.IsValidEmail(text) && MailboxAddress.TryParse(text, out MailboxAddress? address) && address.Address == text;
}
