using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Economy;
using Mirevale.Economy.Inbox;
using Mirevale.Economy.Store;
using Mirevale.Online;
using Mirevale.Tests.Data.Saving;
using Mirevale.Tests.Online;
using Mirevale.Ui.Screens.Notifications;
using InboxStore = Mirevale.Server.Inbox.InboxStore;

namespace Mirevale.Tests.Economy.Inbox;

public class InboxTests
{
    static InboxManager Inbox => InboxManager.Inst;

    static (int Money, int Coins) Balance => (EconomyManager.Inst.Get(CurrencyType.Money).Amount, EconomyManager.Inst.Get(CurrencyType.Coins).Amount);

    [Fact]
    public void Rewards_never_reduce_or_overflow_the_balance()
    {
        using Play play = Play.Start();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 100));
        foreach (int amount in (int[])[int.MaxValue, -50])
            EconomyManager.Inst.ClaimReward(new RewardCurrency(new(CurrencyType.Money, amount)));
        Assert.Equal(int.MaxValue, Balance.Money);
    }

    /// <summary>The player's new account starts with 10 coins.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Unconfirmed_claims_are_paid_only_once(bool reachesServer)
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        bool isFailing = true;
        server.Intercept = async (call, next) =>
        {
            bool isClaim = isFailing && call.Request.Path == "/" + ApiPaths.RewardsClaim;
            if (isClaim)
                call.Response.Body = Stream.Null;
            if (!isClaim || reachesServer)
                await next(call);
            if (isClaim)
                call.Abort();
        };
        using (Play play = Start())
        {
            play.AllowError(ApiPaths.RewardsClaim);
            AddToInbox(server, static (inbox, player) =>
            {
                inbox.AddReward(player, new RewardCurrency { CurrencyType = CurrencyType.Money, Amount = 50 });
                inbox.AddReward(player, new RewardCurrency { CurrencyType = CurrencyType.Coins, Amount = 5 });
            });
            ClaimAll(play);
            Assert.Equal((50, 10), Balance);
            Assert.Equal(0, Inbox.UnclaimedRewards.Count);
            play.Until(() => Balance.Coins == (reachesServer ? 15 : 10), within: 30);
        }
        isFailing = false;
        using Play next = Start();
        next.Until(static () => Balance.Coins != 10);
        next.Wait(0.3);
        Assert.Equal((50, 15), Balance);
        Assert.Equal(0, Inbox.UnclaimedRewards.Count);
    }

    /// <summary>If the game closed before it could save, the player would lose what the server has already paid out.</summary>
    [Fact]
    public void Claims_and_purchases_are_not_sent_if_saving_fails()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Start();
        play.AllowError("Can't save");
        AddToInbox(server, static (inbox, player) => inbox.AddReward(player, new RewardCurrency { CurrencyType = CurrencyType.Money, Amount = 50 }));
        Directory.CreateDirectory(Path.Combine(Files.Data, Saves.ProgressPath + ".new"));
        ClaimAll(play);
        Task<BuyResponse> purchase = EconomyManager.Inst.TryBuy(new(CurrencyType.Coins, 4), new() { ServerSide = new() { SpendType = TryBuyArgs.ServerSidePurchase.Product, SpendId = "skin.Gopnik" } });
        play.Until(() => purchase.IsCompleted);
        Assert.Equal((50, 10), Balance);
        Assert.Empty(server.RequestedPaths.Intersect([ApiPaths.RewardsClaim, ApiPaths.StoreSpend]));
    }

    [Fact]
    public void Inbox_counts_new_items_and_shows_messages_without_formatting()
    {
        const string text = "<b>Bold</b>";
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Start();
        AddToInbox(server, static (inbox, player) =>
        {
            inbox.AddReward(player, new RewardCurrency { CurrencyType = CurrencyType.Money, Amount = 50 });
            inbox.AddReward(player, new RewardCurrency { CurrencyType = CurrencyType.Gems, Amount = 5 });
            inbox.AddMessage(null, "To all", "");
            inbox.AddMessage(player, text, text);
        });
        play.Wait(Inbox.FetchServerMessages());
        foreach (ServerMessageDto message in Inbox.ServerMessages.List.Where(static message => message.Title != text))
            Inbox.Read(message);
        play.Tap("Inbox");
        play.Until(static () => Inbox.InboxNotificationNumber.Value == 3);
        play.Wait(0.5);
        play.Tap("Inbox.ClaimAll");
        play.Until(static () => Inbox.InboxNotificationNumber.Value == 1);
        play.Wait(0.5);
        play.Tap("Messages");
        play.Wait(0.5);
        play.Tap("InboxServerMessageController");
        play.Wait(0.5);
        Assert.Equal(RichText.Escape(text), Scenes.First<MessageScreen>()!.MessageText.Text);
        Assert.Equal(0, Inbox.InboxNotificationNumber.Value);
        play.Wait(Inbox.FetchServerMessages());
        Assert.Equal((3, 0), (Inbox.ServerMessages.Count, Inbox.UnreadMessagesCount));
    }

    [Fact]
    public void Opening_the_inbox_fetches_new_messages()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Start();
        play.Wait(1);
        AddToInbox(server, static (inbox, _) => inbox.AddMessage(null, "Party", "Tonight at eight."));
        play.Tap("Inbox");
        play.Until(static () => Inbox.ServerMessages.List.Any(static message => message.Title == "Party"));
    }

    [Fact]
    public void Menu_shows_new_mail_but_only_reports_failures_to_players_who_open_the_inbox()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Start();
        play.Wait(1);
        int before = Inbox.InboxNotificationNumber.Value;
        AddToInbox(server, static (inbox, _) => inbox.AddMessage(null, "Party", "Tonight at eight."));
        server.FailRequests(ApiPaths.RewardsFetch);
        play.AllowError(ApiPaths.RewardsFetch);
        play.Until(() => Inbox.InboxNotificationNumber.Value > before, within: 90);
        play.Wait(0.5);
        Assert.Null(Scenes.First<UINotification>());
        play.Tap("Inbox");
        play.Until(static () => Scenes.First<UINotification>() != null);
    }

    static Play Start()
    {
        Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true });
        play.Until(static () => Game.gameMode is { IsRunning: true } && Network.ApiClient!.IsFullAccount);
        return play;
    }

    static void ClaimAll(Play play)
    {
        play.WaitForResult(Inbox.FetchRewards());
        Task claim = Inbox.Claim([.. Inbox.UnclaimedRewards.List], 0, static _ => default);
        play.Until(() => claim.IsCompleted, within: 20);
    }

    static void AddToInbox(TestServer server, Action<InboxStore, int> write)
    {
        using IServiceScope scope = server.Services.CreateScope();
        write(scope.ServiceProvider.GetRequiredService<InboxStore>(), scope.ServiceProvider.GetRequiredService<SqliteConnection>().QuerySingle<int>("SELECT max(id) FROM players"));
    }
}
