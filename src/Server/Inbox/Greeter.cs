using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;

namespace Mirevale.Server.Inbox;

/// <summary>Welcomes the player on a private server, where nobody else would send messages.</summary>
public sealed class Greeter(SqliteConnection db, InboxStore inbox, ServerKind kind, TimeProvider time)
{
    const string Topic = "Welcome";

    static readonly LocalizedTexts<GreeterText> Texts = new("Greetings.json");

    /// <summary>Sends a welcome message on the first login, and a gift the first time the player returns on another day.</summary>
    public void Greet(int player, string? language)
    {
        if (!kind.IsPrivate)
            return;
        GreeterText text = Texts.Get(language);
        long? welcomedAt = db.QuerySingleOrDefault<long?>("SELECT time FROM messages WHERE player = @player AND topic = @Topic", new { player, Topic });
        if (welcomedAt == null)
            inbox.AddMessage(player, text.Title, text.Body, Topic);
        else if (Timestamps.ToDateTime(welcomedAt.Value).Date < time.GetUtcNow().Date)
            inbox.AddReward(player, new RewardLootbox { LootboxId = "Common" }, text.CameBack, GetGiftId(player));
    }

    /// <summary>Translates the welcome message into the player's current language, which may have changed since it was sent.</summary>
    public static List<ServerMessageDto> Translate(List<ServerMessageDto> messages, string language)
    {
        GreeterText text = Texts.Get(language);
        foreach (ServerMessageDto message in messages.Where(static message => message.Topic == Topic))
            (message.Title, message.Body) = (text.Title, text.Body);
        return messages;
    }

    public static List<RewardDto> Translate(List<RewardDto> rewards, int player, string language)
    {
        rewards.Find(reward => reward.Id == GetGiftId(player))?.Message = Texts.Get(language).CameBack;
        return rewards;
    }

    static string GetGiftId(int player) => $"CameBack-{player}";
}
