using System.Security.Cryptography;
using System.Text;
using Dapper;
using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Identity;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using Mirevale.Server.Players;
using static Tolvar.Shared.AuthResponse_Password;

namespace Mirevale.Server.Accounts;

/// <summary>Lets developers create accounts without an email address and sign in to them. Responds with 404 unless the caller has the admin key.</summary>
[ApiController]
public class PasswordController(SqliteConnection db, PlayerStore players, Tokens tokens, TimeProvider time) : ControllerBase
{
    static readonly PasswordHasher<string> Hasher = new();
    static readonly TimeSpan CodeLifetime = TimeSpan.FromMinutes(10);

    [AllowAnonymous, Transaction, HttpPost(ApiPaths.AuthPassword)]
    public ActionResult<AuthResponse_Password> LogIn(AuthRequest_Password request)
    {
        if (!IsAdminKey($"{Request.Headers[GameCommon.AdminKeyHeader]}"))
            return NotFound();
        string name = request.Username ?? "", password = request.Password ?? "";
        if (!NetworkUtils.IsValidUsername(name))
            return new AuthResponse_Password(Outcome.InvalidUsernameFormat);
        if (!NetworkUtils.IsValidPassword(password))
            return new AuthResponse_Password(Outcome.InvalidPasswordFormat);
        var login = new { provider = AuthProviders.Password, key = tokens.Hash($"name {name.ToLowerInvariant()}") };
        (int player, string? passwordHash) = db.QuerySingleOrDefault<(int, string?)>("SELECT player, password FROM logins WHERE provider = @provider AND key = @key", login);
        if (request.IsRegister && passwordHash != null)
            return new AuthResponse_Password(Outcome.UsernameIsAlreadyTaken);
        if (!request.IsRegister && passwordHash == null)
            return new AuthResponse_Password(Outcome.PlayerNotFound);
        if (passwordHash != null && Hasher.VerifyHashedPassword(name, passwordHash, password) == PasswordVerificationResult.Failed)
            return new AuthResponse_Password(Outcome.WrongPassword);
        if (passwordHash == null)
            player = players.Create(login.provider, login.key, Hasher.HashPassword(name, password));
        return players.SignIn(new AuthResponse_Password(Outcome.Success), player, tokens);
    }

    /// <summary>Creates a one-time code that works in place of the admin key for ten minutes.</summary>
    [RequirePermission(PermissionType.Admin_Features), Transaction(IsIdempotent = true), HttpGet(ApiPaths.AuthCode)]
    public GetAuthCodeResponse CreateAdminCode()
    {
        string code = RandomNumberGenerator.GetHexString(16);
        db.Execute("INSERT INTO admin_codes VALUES (@hash, @now)", new { hash = tokens.Hash(code), now = time.GetUnixTime() });
        return new() { Code = code };
    }

    bool IsAdminKey(string candidate)
    {
        string? key = Environment.GetEnvironmentVariable($"{GameCommon.ProjectId}_AdminKey");
        return !string.IsNullOrEmpty(key) && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(candidate))
            || candidate != "" && db.Execute("DELETE FROM admin_codes WHERE code = @hash AND time > @oldest", new { hash = tokens.Hash(candidate), oldest = time.GetUnixTimeAgo(CodeLifetime) }) > 0;
    }
}
