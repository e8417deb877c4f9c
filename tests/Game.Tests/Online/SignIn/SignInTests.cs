using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Caching.Memory;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Menus.Store;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.SignIn;
using Mirevale.Server.Core;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Online.SignIn;

public class SignInTests
{
    const string Address = "mireille@example.com";

    static Client Client => Network.ApiClient!;

    /// <summary>By what he does with his code, the last sentence that he reads; none if he gets in.</summary>
    [Theory]
    [InlineData("right", "")]
    [InlineData("with blanks and in small letters", "")]
    [InlineData("wrong", "InvalidOtp")]
    [InlineData("wrong, right", "")]
    [InlineData("wrong, wrong, wrong, wrong, wrong, right", "NoValidOtpFound")]
    [InlineData("an hour later, right", "NoValidOtpFound")]
    [InlineData("used elsewhere, right", "NoValidOtpFound")]
    [InlineData("sent again, right", "")]
    [InlineData("sent again, sent again, sent again", "TooManyCodesSentTryLater")]
    [InlineData("asked for by others, back, right", "")]
    public void Whatever_becomes_of_a_code_has_its_sentence(string deeds, string sentence)
    {
        using var letters = new Letterbox();
        using var server = new TestServer();
        using Play play = Menu.Open();
        bool? isIn = null;
        ScreenManager.inst.Create(new LoginScreenData { LoginEvent = answer => isIn = answer.Value?.Success == true });
        play.Wait(0.5);
        play.Tap("AuthProvider.email");
        play.Wait(0.2);
        string read = Enter(play, Address + " ");
        foreach (string deed in deeds.Split(", "))
        {
            string code = letters.LastCode;
            switch (deed)
            {
                case "an hour later":
                    Clock.DateOffset += TimeSpan.FromHours(1.1);
                    break;
                case "used elsewhere":
                    play.Result(Client.LoginEmail_VerifyCode(Address, code));
                    break;
                case "asked for by others":
                    for (int i = 0; i < 2; i++)
                        play.Result(Client.LoginEmail_SendCode(Address));
                    break;
                case "back":
                    play.Tap("SignIn.Back");
                    play.Wait(0.2);
                    Assert.Equal(MFormat.Localize("AuthResponse_Email.TooManyCodesSentTryLater"), Enter(play, Address));
                    break;
                case "sent again":
                    play.Wait(30);
                    play.Tap("EmailCode.SendAgain");
                    read = Read(play);
                    break;
                default:
                    read = Enter(play, deed switch { "right" => code, "wrong" => "000000", _ => $" {code[..3]} {code[3..]} ".ToLowerInvariant() });
                    break;
            }
        }
        Assert.Equal((sentence == "" ? "" : MFormat.Localize("AuthResponse_Email." + sentence), sentence == "" ? true : null), (read, isIn));

        ScreenManager.inst.HideAll();
        Assert.Equal(sentence == "", isIn);   // whoever waits for him hears of it
    }

    [Fact]
    public void Who_is_banned_is_told_when_his_session_ends_and_when_he_comes_back()
    {
        using var letters = new Letterbox();
        using var server = new TestServer();
        using Play play = Menu.Open();
        play.Until(static () => Client.IsLoggedIn.Value);
        SignIn(play, letters);
        Assert.True(Client.IsFullAccount);

        EndSessions(server, areBanned: true);
        play.Result(Client.GetPlayerData(new()));
        string sentence = MFormat.Localize("SignIn.Banned");
        Assert.Equal((sentence, false), (Read(play), Client.IsLoggedIn.Value));
        Assert.Equal(sentence, SignIn(play, letters));
    }

    /// <summary>The session may end by its date, too, which the game knows as well.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(366)]
    public void Whoever_signs_in_next_does_not_pay_for_what_another_has_bought(int days)
    {
        using var letters = new Letterbox();
        using var server = new TestServer();
        using Play play = Menu.Open();
        play.Until(static () => Client.IsLoggedIn.Value);
        SignIn(play, letters);
        EndSessions(server, areBanned: false);
        Clock.DateOffset = TimeSpan.FromDays(days);
        play.AllowError("OnTokenExpiredAsync!");
        Task<Response<SpendCurrencyResponse>> purchase = Client.TrySpendCurrency(new() { Currency = PlayerStats.Coins, Amount = 3 }, new());
        Assert.Equal(MFormat.Localize("SessionTimeout"), Read(play));
        SignIn(play, letters, "ben@example.com");
        Assert.False(play.Result(purchase).ResponseSuccess);
        Assert.Equal((3, 10), (Client.PlayerManager.Current!.Id, EconomyManager.Inst.Get(CurrencyType.Coins).Amount));
    }

    [Fact]
    public void Who_signs_in_at_the_store_can_invite_friends_at_once()
    {
        using var letters = new Letterbox();
        using var server = new TestServer();
        using Play play = Menu.Open();
        play.Until(static () => Client.IsLoggedIn.Value && StoreManager.inst.CanOpenNow);
        play.Wait(Game.Inst.TryOpenStore(new()));
        play.Wait(0.5);
        var coins = Scenes.First<StoreSectionDrawer_EarnCoins>()!;
        Assert.Equal((true, false), (coins.InviteGuestGroup.Active, coins.InviteMainGroup.Active));
        SignIn(play, letters);
        Assert.Equal((false, true), (coins.InviteGuestGroup.Active, coins.InviteMainGroup.Active));
        Assert.EndsWith("/join/2", coins.LinkText.Text);
    }

    static void EndSessions(TestServer server, bool areBanned)
    {
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        db.Execute("UPDATE players SET banned = @areBanned, epoch = epoch + 1 WHERE id > 1", new { areBanned });
        ((MemoryCache)server.Services.GetRequiredService<IMemoryCache>()).Clear();   // else it would take half a minute
    }

    static string SignIn(Play play, Letterbox letters, string address = Address)
    {
        Client.TryToLogin("", needsFullAccount: true).Forget();
        play.Wait(0.5);
        play.Tap("AuthProvider.email");
        play.Wait(0.2);
        Enter(play, address);
        return Enter(play, letters.LastCode);
    }

    static string Enter(Play play, string text)
    {
        play.Type(text);
        play.Hold(Key.Enter, 0.05);
        return Read(play);
    }

    /// <summary>The dialog that comes, if one does. It is closed again.</summary>
    static string Read(Play play)
    {
        play.Wait(1);
        if (Scenes.First<MessageScreen>() is not { } dialog)
            return "";
        string text = dialog.MessageText.Text;
        play.Hold(Key.Enter, 0.05);
        play.Wait(0.5);
        return text;
    }
}
