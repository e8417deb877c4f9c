using System.Security.Cryptography;
using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using static Tolvar.Shared.AuthResponse_Email;

namespace Mirevale.Server.Accounts;

/// <summary>Creates and checks the sign-in codes sent by email. Stores only their hashes.</summary>
public sealed class EmailVerificationCodes(Database database, Tokens tokens, TimeProvider time)
{
    const int CodeLength = 6, MaxTries = 5, MaxPerRecipient = 3, MaxPerCaller = 20;
    const int UsedTries = MaxTries + 1;   // stored as the number of tries once a code has been used, so it can't be used again

    const string Alphabet = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";   // without characters that look alike

    /// <summary>How long a code is valid, and how long it counts towards the limits. These times must be equal, so players who can't request another code can still use the latest one.</summary>
    static readonly TimeSpan CodeLifetime = TimeSpan.FromHours(1);

    /// <summary>Creates a code, or returns null if this recipient or caller has reached the hourly limit. Used codes don't count towards the recipient's limit.</summary>
    /// <param name="device">A secret known only to the device and this server.</param>
    public Task<string?> CreateCode(string address, string? device, string caller, CancellationToken cancellationToken)
    {
        string code = RandomNumberGenerator.GetString(Alphabet, CodeLength);
        return database.Write(db =>
        {
            var values = new { address = HashRecipient(db, address, device), caller = tokens.Hash(caller), now = time.GetUnixTime(), oldest = time.GetUnixTimeAgo(CodeLifetime), UsedTries, code = HashCode(address, code) };
            if (db.ExecuteScalar<int>("SELECT count(*) FROM mail_codes WHERE address = @address AND time > @oldest AND tries < @UsedTries", values) >= MaxPerRecipient
                || db.ExecuteScalar<int>("SELECT count(*) FROM mail_codes WHERE caller = @caller AND time > @oldest", values) >= MaxPerCaller)
                return null;
            db.Execute("INSERT INTO mail_codes (address, caller, time, code) VALUES (@address, @caller, @now, @code)", values);
            return code;
        }, cancellationToken);
    }

    /// <summary>Checks a code. Only the latest code is valid, and only until it has been used or the player runs out of tries.</summary>
    public Outcome CheckCode(SqliteConnection db, string address, string? device, string code)
    {
        var values = new { address = HashRecipient(db, address, device), oldest = time.GetUnixTimeAgo(CodeLifetime) };
        if (db.QueryFirstOrDefault<(long Row, byte[] Code, int Tries)>("SELECT rowid, code, tries FROM mail_codes WHERE address = @address AND time > @oldest ORDER BY rowid DESC", values)
            is not { Code: not null, Tries: < MaxTries } latest)
            return Outcome.NoValidOtpFound;
        bool isRight = CryptographicOperations.FixedTimeEquals(latest.Code, HashCode(address, code.Trim().ToUpperInvariant()));
        db.Execute("UPDATE mail_codes SET tries = CASE WHEN @isRight THEN @UsedTries ELSE tries + 1 END WHERE rowid = @Row", new { isRight, UsedTries, latest.Row });
        return isRight ? Outcome.Success : Outcome.InvalidOtp;
    }

    /// <summary>Remembers that the player has signed in on this device.</summary>
    public void RememberDevice(SqliteConnection db, string address, string? device, int player)
    {
        if (!string.IsNullOrEmpty(device))
            db.Execute("INSERT INTO devices VALUES (@key, @player) ON CONFLICT DO NOTHING", new { key = HashDevice(address, device), player });
    }

    /// <summary>Returns the login key for an email address.</summary>
    public byte[] HashAddress(string address) => tokens.Hash($"mail {address.ToLowerInvariant()}");

    /// <summary>Returns the key under which codes are counted. Known devices have their own key, so strangers who request codes for an address can't lock out its owner.</summary>
    byte[] HashRecipient(SqliteConnection db, string address, string? device)
    {
        byte[] key = HashDevice(address, device);
        return db.ExecuteScalar<bool>("SELECT EXISTS (SELECT 1 FROM devices WHERE key = @key)", new { key }) ? key : HashAddress(address);
    }

    byte[] HashDevice(string address, string? device) => tokens.Hash($"device {device} of {address.ToLowerInvariant()}");

    byte[] HashCode(string address, string code) => tokens.Hash($"code {code} for {address.ToLowerInvariant()}");
}
