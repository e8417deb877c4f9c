using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Coins;
using Mirevale.Server.House;

namespace Mirevale.Server.Players;

/// <summary>What the database knows of players.</summary>
public sealed class PlayerStore(SqliteConnection db, Purse purse, TimeProvider time)
{
    /// <summary>With the coins that every account begins with.</summary>
    public int Create()
    {
        int player = db.QuerySingle<int>("INSERT INTO players (role, created) VALUES (@role, @now) RETURNING id", new { role = RoleType.Player, now = time.Now() });
        purse.Move(player, GameCommon.CreateAccountCoinsBonus, Purse.Start);
        return player;
    }

    /// <param name="key">By which he is found when he signs in again.</param>
    public int Create(string provider, byte[] key, string? password = null)
    {
        int player = Create();
        db.Execute("INSERT INTO logins VALUES (@provider, @key, @player, @password)", new { provider, key, player, password });
        return player;
    }

    /// <summary>Who has proved that he is this player gets his token, unless he was banned.</summary>
    public T Admit<T>(T answer, int player, Tokens tokens) where T : AuthResponse
    {
        PlayerRow row = Row(player)!;
        if (!row.Banned)
            return tokens.Give(answer, player, row.Role, row.Epoch);
        answer.Message = GameCommon.BannedReason;
        return answer;
    }

    internal PlayerRow? Row(int player) => db.QuerySingleOrDefault<PlayerRow>("SELECT * FROM players WHERE id = @player", new { player });

    /// <summary>As he sees himself, with all that is asked for.</summary>
    public PlayerModel? Own(int player, GetPlayerDataArgs args)
    {
        if (Row(player) is not { } row)
            return null;
        PlayerModel model = Public(row, args);
        if (args.IncludeStats)
            model.Progress!.Set(PlayerStats.Coins, row.Coins);
        int today = GameUtils.GetCurrentDayIndex(time);
        (model.Progress!.DailyCoinsDay, model.Progress.DailyCoinsIndex) = (today, row.Day == today ? row.Step : 0);
        if (args.IncludeMetadata)
            model.Metadata = new() { MyReferrerCode = SharedUtils.EncodeIdToBase36(row.Id), FromReferrerCode = row.Referrer is { } friend ? SharedUtils.EncodeIdToBase36(friend) : null };
        return model;
    }

    /// <summary>As others see him: without coins, and without who brought him.</summary>
    public PlayerModel? Public(int player, GetPlayerDataArgs args) => Row(player) is { } row ? Public(row, args) : null;

    PlayerModel Public(PlayerRow row, GetPlayerDataArgs args) => new()
    {
        Id = row.Id,
        Username = row.Name,
        Role = row.Role,
        CreatedAt = Times.ToDate(row.Created),
        Lang = row.Language,
        Profile = args.IncludeProfile ? Wire.Read<ProfileModel>(row.Profile) : null,
        Progress = new() { Stats = args.IncludeStats ? [.. db.Query<PlayerStatModel>("SELECT id, value FROM stats WHERE player = @player", new { player = row.Id })] : [] },
    };
}
