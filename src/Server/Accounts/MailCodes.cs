using System.Security.Cryptography;
using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.House;
using static Tolvar.Shared.AuthResponse_Email;

namespace Mirevale.Server.Accounts;

/// <summary>Codes that prove that an address is one's own. Only their hashes are kept.</summary>
public sealed class MailCodes(Database database, Tokens tokens, TimeProvider time)
{
    const int Length = 6, MostTries = 5, MostPerAddress = 3, MostPerCaller = 20;

    /// <summary>In place of the tries of one that has let somebody in.</summary>
    const int Used = MostTries + 1;

    /// <summary>Without those that are taken for each other.</summary>
    const string Signs = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    /// <summary>A code holds for as long as it keeps others from being sent: whoever gets no more can still use his last one.</summary>
    static readonly TimeSpan Life = TimeSpan.FromHours(1);

    /// <summary>Null if too many have been sent within an hour, to the address or for this caller. Who uses his codes gets on.</summary>
    /// <param name="device">A secret that it shares with this server alone.</param>
    public Task<string?> Make(string address, string? device, string caller, CancellationToken end)
    {
        string code = RandomNumberGenerator.GetString(Signs, Length);
        return database.Write(db =>
        {
            var letter = new { address = ReceiverKey(db, address, device), caller = tokens.Hash(caller), now = time.Now(), oldest = time.Before(Life), Used, code = CodeKey(address, code) };
            if (db.ExecuteScalar<int>("SELECT count(*) FROM mail_codes WHERE address = @address AND time > @oldest AND tries < @Used", letter) >= MostPerAddress
                || db.ExecuteScalar<int>("SELECT count(*) FROM mail_codes WHERE caller = @caller AND time > @oldest", letter) >= MostPerCaller)
                return null;
            db.Execute("INSERT INTO mail_codes (address, caller, time, code) VALUES (@address, @caller, @now, @code)", letter);
            return code;
        }, end);
    }

    /// <summary>The last one counts, once, and for a few tries.</summary>
    public Outcome Use(SqliteConnection db, string address, string? device, string code)
    {
        var asked = new { address = ReceiverKey(db, address, device), oldest = time.Before(Life) };
        if (db.QueryFirstOrDefault<(long Row, byte[] Code, int Tries)>("SELECT rowid, code, tries FROM mail_codes WHERE address = @address AND time > @oldest ORDER BY rowid DESC", asked)
            is not { Code: not null, Tries: < MostTries } sent)
            return Outcome.NoValidOtpFound;
        bool isRight = CryptographicOperations.FixedTimeEquals(sent.Code, CodeKey(address, code.Trim().ToUpperInvariant()));
        db.Execute("UPDATE mail_codes SET tries = CASE WHEN @isRight THEN @Used ELSE tries + 1 END WHERE rowid = @Row", new { isRight, Used, sent.Row });
        return isRight ? Outcome.Success : Outcome.InvalidOtp;
    }

    /// <summary>Where this player has just signed in.</summary>
    public void Remember(SqliteConnection db, string address, string? device, int player)
    {
        if (!string.IsNullOrEmpty(device))
            db.Execute("INSERT INTO devices VALUES (@key, @player) ON CONFLICT DO NOTHING", new { key = DeviceKey(address, device), player });
    }

    /// <summary>By which an account is found again.</summary>
    public byte[] AddressKey(string address) => tokens.Hash($"mail {address.ToLowerInvariant()}");

    /// <summary>A device that has signed in before has codes of its own: strangers, who share theirs, can't use them up.</summary>
    byte[] ReceiverKey(SqliteConnection db, string address, string? device)
    {
        byte[] key = DeviceKey(address, device);
        return db.ExecuteScalar<bool>("SELECT EXISTS (SELECT 1 FROM devices WHERE key = @key)", new { key }) ? key : AddressKey(address);
    }

    byte[] DeviceKey(string address, string? device) => tokens.Hash($"device {device} of {address.ToLowerInvariant()}");

    byte[] CodeKey(string address, string code) => tokens.Hash($"code {code} for {address.ToLowerInvariant()}");
}
