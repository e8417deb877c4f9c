using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.House;

namespace Mirevale.Server.Inbox;

/// <summary>Writes to a player who has the server for himself: nobody else would.</summary>
public sealed class Greeter(SqliteConnection db, InboxStore inbox, ServerKind kind, TimeProvider time)
{
    const string Topic = "Welcome";

    static readonly Localized<GreeterText> Texts = new("Greetings.json");

    /// <summary>At each of his logins.</summary>
    public void Greet(int player, string? language)
    {
        if (!kind.IsPrivate)
            return;
        GreeterText text = Texts.Get(language);
        long? since = db.QuerySingleOrDefault<long?>("SELECT time FROM messages WHERE player = @player AND topic = @Topic", new { player, Topic });
        if (since == null)
            inbox.AddMessage(player, text.Title, text.Body, Topic);
        else if (Timestamps.ToDateTime(since.Value).Date < time.GetUtcNow().Date)
            inbox.AddReward(player, new RewardLootbox { LootboxId = "Common" }, text.CameBack, GetGiftId(player));
    }

    /// <summary>He may have chosen his language since he was greeted.</summary>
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
