using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Coins;
using Mirevale.Server.Core;

namespace Mirevale.Server.Players;

/// <summary>Creates, reads and deletes accounts.</summary>
public sealed class PlayerStore(SqliteConnection db, CoinLedger ledger, TimeProvider time)
{
    public int Create() => PayStartingCoins(AddRow());

    /// <param name="key">Identifies the player at future sign-ins.</param>
    public int Create(string provider, byte[] key, string? password = null)
    {
        int player = AddRow();
        db.Execute("""
            INSERT INTO logins VALUES (@provider, @key, @player, @password);
            UPDATE players SET referrer = (SELECT referrer FROM invited WHERE provider = @provider AND key = @key) WHERE id = @player
            """, new { provider, key, player, password });
        return PayStartingCoins(player);
    }

    /// <summary>Deletes a player and everything they own. Remembers who referred them, so coming back doesn't earn the referral reward again.</summary>
    public bool Delete(int player)
    {
        db.Execute("""
            INSERT INTO invited SELECT l.provider, l.key, p.referrer FROM logins l JOIN players p ON p.id = l.player WHERE p.id = @player AND p.referrer IS NOT NULL ON CONFLICT DO NOTHING;
            DELETE FROM answers WHERE player = @player
            """, new { player });
        return db.Execute("DELETE FROM players WHERE id = @player", new { player }) > 0;
    }

    /// <summary>Completes a sign-in by adding a token to the response. Banned players receive the reason instead.</summary>
    public T SignIn<T>(T response, int player, Tokens tokens) where T : AuthResponse
    {
        PlayerRow row = GetRow(player)!;
        if (!row.Banned)
            return tokens.IssueTo(response, player, row.Role, row.Epoch);
        response.Message = GameCommon.BannedReason;
        return response;
    }

    internal PlayerRow? GetRow(int player) => db.QuerySingleOrDefault<PlayerRow>("SELECT * FROM players WHERE id = @player", new { player });

    /// <summary>Returns a player's data as they see it themselves, including coins and referrer.</summary>
    public PlayerModel? GetOwnModel(int player, GetPlayerDataArgs args)
    {
        if (GetRow(player) is not { } row)
            return null;
        PlayerModel model = GetPublicModel(row, args);
        if (args.IncludeStats)
            model.Progress!.Set(PlayerStats.Coins, row.Coins);
        int today = GameUtils.GetCurrentDayIndex(time);
        (model.Progress!.DailyCoinsDay, model.Progress.DailyCoinsIndex) = (today, row.Day == today ? row.Step : 0);
        if (args.IncludeMetadata)
            model.Metadata = new() { MyReferrerCode = SharedUtils.EncodeIdToBase36(row.Id), FromReferrerCode = row.Referrer is { } friend ? SharedUtils.EncodeIdToBase36(friend) : null };
        return model;
    }

    /// <summary>Returns a player's data as others see it, without coins or referrer.</summary>
    public PlayerModel? GetPublicModel(int player, GetPlayerDataArgs args) => GetRow(player) is { } row ? GetPublicModel(row, args) : null;

    int AddRow() => db.QuerySingle<int>($"INSERT INTO players (role, created, epoch) VALUES (@role, @now, {SessionValidator.NewEpoch}) RETURNING id", new { role = RoleType.Player, now = time.GetUnixTime() });

    /// <summary>Pays the coins every account starts with, and returns the player's ID.</summary>
    int PayStartingCoins(int player)
    {
        ledger.ChangeBalance(player, GameCommon.CreateAccountCoinsBonus, "Start");
        return player;
    }

    PlayerModel GetPublicModel(PlayerRow row, GetPlayerDataArgs args) => new()
    {
        Id = row.Id,
        Username = row.Name,
        Role = row.Role,
        CreatedAt = Timestamps.ToDateTime(row.Created),
        Lang = row.Language,
        Profile = args.IncludeProfile ? ApiJson.Deserialize<ProfileModel>(row.Profile) : null,
        Progress = new() { Stats = args.IncludeStats ? [.. db.Query<PlayerStatModel>("SELECT id, value FROM stats WHERE player = @player", new { player = row.Id })] : [] },
    };
}
