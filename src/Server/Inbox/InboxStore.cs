using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Coins;
using Mirevale.Server.Core;

namespace Mirevale.Server.Inbox;

/// <summary>Stores players' messages and rewards.</summary>
public sealed class InboxStore(SqliteConnection db, CoinLedger ledger, TimeProvider time)
{
    /// <param name="id">A fixed ID for a reward the player can receive only once, or null for a new ID.</param>
    public void AddReward(int player, Reward reward, string? message = null, string? id = null)
    {
        reward.Guid = id ?? $"{Guid.NewGuid()}";
        db.Execute("INSERT INTO rewards (id, player, time, reward, message) VALUES (@Guid, @player, @now, @text, @message) ON CONFLICT DO NOTHING",
            new { reward.Guid, player, now = time.GetUnixTime(), text = ApiJson.Serialize(reward), message });
    }

    /// <param name="player">The recipient, or null for everyone who already has an account.</param>
    /// <param name="topic">Determines the message's icon.</param>
    public void AddMessage(int? player, string title, string body, string? topic = null) =>
        db.Execute("INSERT INTO messages (player, time, title, body, topic) VALUES (@player, @now, @title, @body, @topic)", new { player, now = time.GetUnixTime(), title, body, topic });

    public List<RewardDto> GetRewards(int player) =>
    [
        .. db.Query<(string Id, string Reward, string? Message, long Time)>("SELECT id, reward, message, time FROM rewards WHERE player = @player AND claimed IS NULL ORDER BY time LIMIT @most",
            new { player, most = GameCommon.FetchRewardsBatchSize })
            .Select(static row => new RewardDto { Id = row.Id, Reward = ApiJson.Deserialize<Reward>(row.Reward), Message = row.Message, CreatedAt = Timestamps.ToDateTime(row.Time) }),
    ];

    /// <summary>Claims a reward and pays out its coins; the game grants the rest. Returns false if the reward belongs to someone else or has already been claimed.</summary>
    public bool ClaimReward(int player, string id)
    {
        const string claim = "UPDATE rewards SET claimed = @now WHERE id = @id AND player = @player AND claimed IS NULL RETURNING reward";
        if (db.QuerySingleOrDefault<string>(claim, new { id, player, now = time.GetUnixTime() }) is not { } reward)
            return false;
        if (CountCoins(ApiJson.Deserialize<Reward>(reward)) is var coins and > 0)
            ledger.ChangeBalance(player, coins, "Reward", id);
        return true;
    }

    /// <summary>Returns the player's messages, including those sent to everyone since the account was created.</summary>
    public List<ServerMessageDto> GetMessages(int player) =>
    [
        .. db.Query<(long Id, string Title, string Body, string? Topic, long Time, bool IsRead)>("""
            SELECT m.id, m.title, m.body, m.topic, m.time, EXISTS (SELECT 1 FROM message_reads r WHERE r.player = @player AND r.message = m.id)
            FROM messages m WHERE m.player = @player OR m.player IS NULL AND m.time >= (SELECT created FROM players WHERE id = @player)
            ORDER BY m.time DESC LIMIT 500
            """, new { player }).Select(static row => new ServerMessageDto
        {
            MessageId = row.Id,
            Title = row.Title,
            Body = row.Body,
            Topic = row.Topic,
            CreatedAt = Timestamps.ToDateTime(row.Time),
            IsRead = row.IsRead,
        }),
    ];

    public void MarkRead(int player, long message) =>
        db.Execute("INSERT INTO message_reads SELECT @player, id FROM messages WHERE id = @message AND coalesce(player, @player) = @player ON CONFLICT DO NOTHING", new { player, message });

    static long CountCoins(Reward? reward) => reward switch
    {
        RewardCurrency { CurrencyType: CurrencyType.Coins } coins => coins.Amount,
        RewardComposite parts => parts.Rewards.Sum(CountCoins),
        _ => 0,
    };
}
