using System.Text;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Tests.Online;
using static Tolvar.Shared.AuthResponse_Email.Outcome;
using SendOutcome = Tolvar.Shared.EmailSendCodeResponse.Outcome;

namespace Mirevale.Tests.Server.Accounts;

public sealed class SignInTests : IDisposable
{
    const string Email = "Ann@example.org";

    readonly TestMailServer _mailServer = new();
    readonly TestClock _clock = new();
    readonly TestServer _server;
    readonly TestClient _client;

    public SignInTests()
    {
        _server = new(configure: _clock.AddTo, files: _mailServer.SettingsFile);
        _client = new(_server);
    }

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
        _mailServer.Dispose();
    }

    [Fact]
    public void Emailed_codes_create_an_account_and_sign_in_again()
    {
        (int, string) newEmailResponse = RequestCode(Email);
        PlayerModel first = LogIn(SignIn(Email, $" {_mailServer.LastCode.ToLowerInvariant()} "));
        (int, string) knownEmailResponse = RequestCode(Email);
        PlayerModel sameAccount = LogIn(SignIn(Email.ToUpperInvariant(), _mailServer.LastCode));
        RequestCode("ben@example.org", "de");
        PlayerModel other = LogIn(SignIn("ben@example.org", _mailServer.LastCode));

        Assert.Equal(newEmailResponse, knownEmailResponse);
        Assert.Contains("dein Code", _mailServer.Mails[^1]);
        Assert.Equal(first.Id, sameAccount.Id);
        Assert.NotEqual(first.Id, other.Id);
        Assert.Equal([GameCommon.CreateAccountCoinsBonus, GameCommon.CreateAccountCoinsBonus], [GetCoins(sameAccount), GetCoins(other)]);
    }

    [Theory]
    [InlineData("right", Success)]
    [InlineData("wrong", InvalidOtp)]
    [InlineData("wrong wrong wrong wrong right", Success)]
    [InlineData("wrong wrong wrong wrong wrong right", NoValidOtpFound)]
    [InlineData("right right", NoValidOtpFound)]
    [InlineData("wait right", NoValidOtpFound)]
    [InlineData("new former", InvalidOtp)]
    [InlineData("new right former", NoValidOtpFound)]
    [InlineData("other", NoValidOtpFound)]
    public void Codes_are_valid_for_one_hour_one_use_and_five_attempts(string steps, AuthResponse_Email.Outcome expected)
    {
        RequestCode(Email);
        string previousCode = _mailServer.LastCode;
        AuthResponse_Email response = new(Success);
        foreach (string step in steps.Split(' '))
            if (step == "wait")
                _clock.Offset += TimeSpan.FromHours(1.1);
            else if (step == "new")
                RequestCode(Email);
            else
                response = SignIn(step == "other" ? "ben@example.org" : Email, step switch { "wrong" => "000000", "former" => previousCode, _ => _mailServer.LastCode });
        Assert.Equal((expected, expected == Success), (response.Type, response.Success));
    }

    [Fact]
    public void Emails_are_limited_per_hour()
    {
        SendOutcome[] outcomes = [.. Enumerable.Range(0, 22).Select(number => SendCode(number < 4 ? Email : $"{number}@example.org"))];
        Assert.Equal([3, 21], Enumerable.Range(0, 22).Where(number => outcomes[number] == SendOutcome.TooManyCodesSentTryLater));   // the fourth to the same address, and the 21st from the same client
        _clock.Offset = TimeSpan.FromHours(1.1);
        Assert.Equal(SendOutcome.SuccessWaitForVerify, SendCode(Email));
    }

    [Theory]
    [InlineData("right", SendOutcome.SuccessWaitForVerify)]
    [InlineData("wrong wrong wrong wrong wrong", SendOutcome.TooManyCodesSentTryLater)]
    public void Only_players_who_use_their_codes_get_more(string attempts, SendOutcome expected)
    {
        for (int i = 0; i < 3; i++)
        {
            Assert.Equal(SendOutcome.SuccessWaitForVerify, SendCode(Email));
            foreach (string code in attempts.Split(' '))
                SignIn(Email, code == "right" ? _mailServer.LastCode : "000000");
        }
        Assert.Equal(expected, SendCode(Email));
    }

    [Fact]
    public void Strangers_cannot_use_up_the_codes_of_a_known_device()
    {
        SendCode(Email, "his own");
        SignIn(Email, _mailServer.LastCode, "his own");
        SendCode(Email, "his own");
        string code = _mailServer.LastCode;
        for (int mail = 0; mail < 3; mail++)
        {
            SendCode(Email, "another");
            for (int i = 0; i < 5; i++)
                Assert.Equal(InvalidOtp, SignIn(Email, code, "another").Type);
        }
        Assert.Equal([SendOutcome.TooManyCodesSentTryLater, SendOutcome.TooManyCodesSentTryLater], [SendCode(Email, "another"), SendCode(Email, null)]);
        Assert.True(SignIn(Email, code, "his own").Success);
        Assert.Equal(SendOutcome.SuccessWaitForVerify, SendCode(Email, "his own"));
    }

    /// <summary>Another server may have requested the code, to sign in to its visitor's account here.</summary>
    [Theory]
    [InlineData("https://play.example.org:444/game", "for play.example.org:444")]
    [InlineData("", "for the server of game@example.org")]
    public void Emails_name_the_server_the_code_is_for(string publicUrl, string expectedName)
    {
        (string settings, string text) = _mailServer.SettingsFile;
        using var server = new TestServer(files: (settings, text.Replace("{ \"Mail\"", $$"""{ "PublicUrl": "{{publicUrl}}", "Mail" """)));
        using var client = new TestClient(server);
        client.Headers.Host = "hostile.example.net";
        client.Post<EmailSendCodeResponse>(ApiPaths.EmailSend, new EmailSendCodeRequest { Email = Email });
        Assert.Contains(expectedName, _mailServer.Mails.Single());
        Assert.DoesNotContain("hostile", _mailServer.Mails.Single());
    }

    [Theory]
    [InlineData(null)]
    [InlineData("ann")]
    [InlineData("ann<ben@example.org>")]
    [InlineData("ben(ann)@example.org")]
    [InlineData("\u001b[2Jben@example.org")]
    [InlineData("\u202egro.elpmaxe@neb\u202c@example.org")]   // displayed from right to left, it looks like another address
    public void Only_plain_email_addresses_are_accepted(string? address)
    {
        Assert.Equal(SendOutcome.InvalidEmailFormat, SendCode(address));
        Assert.Equal(InvalidEmailFormat, SignIn(address, null).Type);
        Assert.Empty(_mailServer.Mails);
    }

    [Fact]
    public void Rejected_emails_are_reported()
    {
        _mailServer.RecipientResponse = "550 nobody here";
        Assert.Equal(SendOutcome.FailedToSendEmail, SendCode(Email));
    }

    [Fact]
    public void Without_a_mail_server_the_console_shows_the_codes()
    {
        using var server = new TestServer();
        using var client = new TestClient(server);
        TextWriter previousOutput = Console.Out;
        var output = new StringWriter();
        Console.SetOut(output);
        EmailSendCodeResponse response = client.Post<EmailSendCodeResponse>(ApiPaths.EmailSend, new EmailSendCodeRequest { Email = Email, Language = "xx" });
        Console.SetOut(previousOutput);
        Assert.StartsWith("This server doesn't send e-mails", response.Message);
        string code = $"{output}".Split($"To {Email}: ")[1][..6];
        Assert.True(client.Post<AuthResponse_Email>(ApiPaths.EmailVerify, new AuthRequest_Email { Email = Email, Otp = code }).Success);
    }

    [Fact]
    public void The_server_stores_no_secrets_in_plain_text()
    {
        RequestCode(Email);
        var request = new AuthRequest_Email { Email = Email, Otp = _mailServer.LastCode, DeviceId = "a device", GuestToken = "a guest", DeviceSecret = "a secret" };
        string token = _client.Post<AuthResponse_Email>(ApiPaths.EmailVerify, request, "a key").Token!;
        using var player = new TestClient(_server, token);
        SendCode(Email, "a secret");
        (request.Otp, string code) = (_mailServer.LastCode, _mailServer.LastCode);
        string secondToken = player.Post<AuthResponse_Email>(ApiPaths.EmailVerify, request, "a key").Token!;
        player.Post<PushRegisterResponse>(ApiPaths.PushRegister, new PushRegisterRequest { Token = "a push token", DeviceId = "a device" });

        string storedData = string.Concat(Directory.GetFiles(_server.Services.GetRequiredService<ServerFolder>().GetPath("")).Where(static file => !file.EndsWith("in use", StringComparison.Ordinal)).Select(static file =>
        {
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            return new StreamReader(stream, Encoding.Latin1).ReadToEnd();
        }));
        Assert.Contains("a push token", storedData);
        foreach (string secret in (string[])[Email.ToLowerInvariant(), Email, code, token, secondToken, "a device", "a guest", "a secret"])
            Assert.DoesNotContain(secret, storedData);
    }

    (int, string) RequestCode(string? address, string language = "en") => _client.Send(ApiPaths.EmailSend, $$"""{ "Email": "{{address}}", "Language": "{{language}}" }""");

    SendOutcome SendCode(string? address, string? device = null) => _client.Post<EmailSendCodeResponse>(ApiPaths.EmailSend, new EmailSendCodeRequest { Email = address, DeviceSecret = device }).Type;

    AuthResponse_Email SignIn(string? address, string? code, string? device = null) =>
        _client.Post<AuthResponse_Email>(ApiPaths.EmailVerify, new AuthRequest_Email { Email = address, Otp = code, DeviceSecret = device });

    PlayerModel LogIn(AuthResponse_Email response)
    {
        using var player = new TestClient(_server, response.Token);
        return player.Post<AccountLoginResponse>(ApiPaths.AccountLogin).Player!;
    }

    static long GetCoins(PlayerModel player) => player.Progress!.Stats.Single(static stat => stat.Id == PlayerStats.Coins).Value;
}
