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

    /// <summary>Each case has what the player does with the code and the last error they see, which is empty if they can sign in.</summary>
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
    public void Each_use_of_a_code_has_the_right_result(string steps, string expectedError)
    {
        using var mails = new ConsoleMailReader();
        using var server = new TestServer();
        using Play play = Menu.Open();
        bool? isSignedIn = null;
        ScreenManager.inst.Create(new LoginScreenData { LoginEvent = response => isSignedIn = response.Value?.Success == true });
        play.Wait(0.5);
        play.Tap("AuthProvider.email");
        play.Wait(0.2);
        string message = Enter(play, Address + " ");
        foreach (string step in steps.Split(", "))
        {
            string code = mails.LastCode;
            switch (step)
            {
                case "an hour later":
                    Clock.DateOffset += TimeSpan.FromHours(1.1);
                    break;
                case "used elsewhere":
                    play.WaitForResult(Client.LoginEmail_VerifyCode(Address, code));
                    break;
                case "asked for by others":
                    for (int i = 0; i < 2; i++)
                        play.WaitForResult(Client.LoginEmail_SendCode(Address));
                    break;
                case "back":
                    play.Tap("SignIn.Back");
                    play.Wait(0.2);
                    Assert.Equal(MFormat.Localize("AuthResponse_Email.TooManyCodesSentTryLater"), Enter(play, Address));
                    break;
                case "sent again":
                    play.Wait(30);
                    play.Tap("EmailCode.SendAgain");
                    message = CloseMessage(play);
                    break;
                default:
                    message = Enter(play, step switch { "right" => code, "wrong" => "000000", _ => $" {code[..3]} {code[3..]} ".ToLowerInvariant() });
                    break;
            }
        }
        Assert.Equal((expectedError == "" ? "" : MFormat.Localize("AuthResponse_Email." + expectedError), expectedError == "" ? true : null), (message, isSignedIn));

        ScreenManager.inst.HideAll();
        Assert.Equal(expectedError == "", isSignedIn);   // the callback is always called
    }

    [Fact]
    public void Banned_players_are_told_why_they_cannot_sign_in()
    {
        using var mails = new ConsoleMailReader();
        using var server = new TestServer();
        using Play play = Menu.Open();
        play.Until(static () => Client.IsLoggedIn.Value);
        SignIn(play, mails);
        Assert.True(Client.IsFullAccount);

        EndSessions(server, areBanned: true);
        play.WaitForResult(Client.GetPlayerData(new()));
        string expectedError = MFormat.Localize("SignIn.Banned");
        Assert.Equal((expectedError, false), (CloseMessage(play), Client.IsLoggedIn.Value));
        Assert.Equal(expectedError, SignIn(play, mails));
    }

    /// <summary>The server ends the session. It may also have expired, which the game notices by itself.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(366)]
    public void Players_never_pay_for_the_purchases_of_others(int days)
    {
        using var mails = new ConsoleMailReader();
        using var server = new TestServer();
        using Play play = Menu.Open();
        play.Until(static () => Client.IsLoggedIn.Value);
        SignIn(play, mails);
        EndSessions(server, areBanned: false);
        Clock.DateOffset = TimeSpan.FromDays(days);
        play.AllowError("OnTokenExpiredAsync!");
        Task<Response<SpendCurrencyResponse>> purchase = Client.TrySpendCurrency(new() { Currency = PlayerStats.Coins, Amount = 3 }, new());
        Assert.Equal(MFormat.Localize("SessionTimeout"), CloseMessage(play));
        SignIn(play, mails, "ben@example.com");
        Assert.False(play.WaitForResult(purchase).ResponseSuccess);
        Assert.Equal((3, 10), (Client.PlayerManager.Current!.Id, EconomyManager.Inst.Get(CurrencyType.Coins).Amount));
    }

    [Fact]
    public void Players_can_invite_friends_immediately_after_signing_in()
    {
        using var mails = new ConsoleMailReader();
        using var server = new TestServer();
        using Play play = Menu.Open();
        play.Until(static () => Client.IsLoggedIn.Value && StoreManager.inst.CanOpenNow);
        play.Wait(Game.Inst.TryOpenStore(new()));
        play.Wait(0.5);
        var coins = Scenes.First<StoreSectionDrawer_EarnCoins>()!;
        Assert.Equal((true, false), (coins.InviteGuestGroup.Active, coins.InviteMainGroup.Active));
        SignIn(play, mails);
        Assert.Equal((false, true), (coins.InviteGuestGroup.Active, coins.InviteMainGroup.Active));
        Assert.EndsWith("/join/2", coins.LinkText.Text);
    }

    static void EndSessions(TestServer server, bool areBanned)
    {
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        db.Execute("UPDATE players SET banned = @areBanned, epoch = epoch + 1 WHERE id > 1", new { areBanned });
        ((MemoryCache)server.Services.GetRequiredService<IMemoryCache>()).Clear();   // otherwise, this would take up to half a minute
    }

    static string SignIn(Play play, ConsoleMailReader mails, string address = Address)
    {
        Client.TryToLogin("", needsFullAccount: true).Forget();
        play.Wait(0.5);
        play.Tap("AuthProvider.email");
        play.Wait(0.2);
        Enter(play, address);
        return Enter(play, mails.LastCode);
    }

    static string Enter(Play play, string text)
    {
        play.Type(text);
        play.Hold(Key.Enter, 0.05);
        return CloseMessage(play);
    }

    /// <summary>Closes the current message, if there is one, and returns its text.</summary>
    static string CloseMessage(Play play)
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
