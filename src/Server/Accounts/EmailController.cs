using Dapper;
using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.House;
using Mirevale.Server.Players;

namespace Mirevale.Server.Accounts;

/// <summary>Signs in whoever can read the letters to an address. Whether it has an account is told to nobody.</summary>
[ApiController, AllowAnonymous]
public class EmailController(SqliteConnection db, PlayerStore players, MailCodes codes, Letters letters, Tokens tokens) : ControllerBase
{
    [HttpPost(ApiPaths.EmailSend)]
    public async Task<EmailSendCodeResponse> Send(EmailSendCodeRequest request, CancellationToken end)
    {
        if (!NetworkUtils.IsValidEmail(request.Email))
            return new(EmailSendCodeResponse.Outcome.InvalidEmailFormat);
        if (await codes.Make(request.Email!, $"{HttpContext.Connection.RemoteIpAddress}", end) is not { } code)
            return new(EmailSendCodeResponse.Outcome.TooManyCodesSentTryLater);
        return await letters.TrySend(request.Email!, request.Language, code, end)
            ? new(EmailSendCodeResponse.Outcome.SuccessWaitForVerify) { Message = letters.WhereToLook(request.Language) }
            : new(EmailSendCodeResponse.Outcome.FailedToSendEmail);
    }

    /// <summary>The first time makes the account.</summary>
    [Changes, HttpPost(ApiPaths.EmailVerify)]
    public AuthResponse_Email Verify(AuthRequest_Email request)
    {
        if (!NetworkUtils.IsValidEmail(request.Email))
            return new(AuthResponse_Email.Outcome.InvalidEmailFormat);
        AuthResponse_Email.Outcome outcome = codes.Use(db, request.Email!, request.Otp ?? "");
        if (outcome != AuthResponse_Email.Outcome.Success)
            return new(outcome);
        var login = new { provider = AuthProviders.Email, key = codes.AddressKey(request.Email!) };
        int player = db.QuerySingleOrDefault<int?>("SELECT player FROM logins WHERE provider = @provider AND key = @key", login) ?? 0;
        if (player == 0)
        {
            player = players.Create(request.Language);
            db.Execute("INSERT INTO logins (provider, key, player) VALUES (@provider, @key, @player)", new { login.provider, login.key, player });
        }
        return players.Admit(new AuthResponse_Email(outcome), player, tokens);
    }
}
