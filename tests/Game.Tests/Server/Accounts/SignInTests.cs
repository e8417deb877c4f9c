using System.Text;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Tests.Online;
using static Tolvar.Shared.AuthResponse_Email.Outcome;
using Sent = Tolvar.Shared.EmailSendCodeResponse.Outcome;

namespace Mirevale.Tests.Server.Accounts;

public sealed class SignInTests : IDisposable
{
    const string Address = "Ann@example.org";

    readonly PostOffice _post = new();
    readonly ServerTime _time = new();
    readonly TestServer _server;
    readonly Visitor _visitor;

    public SignInTests()
    {
        _server = new(configure: _time.Use, files: _post.Settings);
        _visitor = new(_server);
    }

    public void Dispose()
    {
        _visitor.Dispose();
        _server.Dispose();
        _post.Dispose();
    }

    [Fact]
    public void The_code_of_a_letter_makes_an_account_and_finds_it_again()
    {
        (int, string) unknown = Ask(Address);
        PlayerModel first = Enter(SignIn(Address, $" {_post.Code.ToLowerInvariant()} "));
        (int, string) known = Ask(Address);
        PlayerModel again = Enter(SignIn(Address.ToUpperInvariant(), _post.Code));
        Ask("ben@example.org", "de");
        PlayerModel other = Enter(SignIn("ben@example.org", _post.Code));

        Assert.Equal(unknown, known);
        Assert.Contains("dein Code", _post.Letters[^1]);
        Assert.Equal(first.Id, again.Id);
        Assert.NotEqual(first.Id, other.Id);
        Assert.Equal([GameCommon.CreateAccountCoinsBonus, GameCommon.CreateAccountCoinsBonus], [Coins(again), Coins(other)]);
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
    public void A_code_holds_for_an_hour_once_and_for_five_tries(string deeds, AuthResponse_Email.Outcome last)
    {
        Ask(Address);
        string former = _post.Code;
        AuthResponse_Email answer = new(Success);
        foreach (string deed in deeds.Split(' '))
            if (deed == "wait")
                _time.Ahead += TimeSpan.FromHours(1.1);
            else if (deed == "new")
                Ask(Address);
            else
                answer = SignIn(deed == "other" ? "ben@example.org" : Address, deed switch { "wrong" => "000000", "former" => former, _ => _post.Code });
        Assert.Equal((last, last == Success), (answer.Type, answer.Success));
    }

    [Fact]
    public void Letters_are_few_an_hour()
    {
        Sent[] sent = [.. Enumerable.Range(0, 22).Select(number => Outcome(number < 4 ? Address : $"{number}@example.org"))];
        Assert.Equal([3, 21], Enumerable.Range(0, 22).Where(number => sent[number] == Sent.TooManyCodesSentTryLater));   // the fourth to one address, and one more than 20 of one caller
        _time.Ahead = TimeSpan.FromHours(1.1);
        Assert.Equal(Sent.SuccessWaitForVerify, Outcome(Address));
    }

    [Theory]
    [InlineData("right", Sent.SuccessWaitForVerify)]
    [InlineData("wrong wrong wrong wrong wrong", Sent.TooManyCodesSentTryLater)]
    public void Only_who_uses_his_codes_gets_more(string tries, Sent last)
    {
        for (int i = 0; i < 3; i++)
        {
            Assert.Equal(Sent.SuccessWaitForVerify, Outcome(Address));
            foreach (string code in tries.Split(' '))
                SignIn(Address, code == "right" ? _post.Code : "000000");
        }
        Assert.Equal(last, Outcome(Address));
    }

    [Fact]
    public void Strangers_cannot_use_up_the_codes_of_a_device_that_has_signed_in_before()
    {
        Outcome(Address, "his own");
        SignIn(Address, _post.Code, "his own");
        Outcome(Address, "his own");
        string code = _post.Code;
        for (int letter = 0; letter < 3; letter++)
        {
            Outcome(Address, "another");
            for (int i = 0; i < 5; i++)
                Assert.Equal(InvalidOtp, SignIn(Address, code, "another").Type);
        }
        Assert.Equal([Sent.TooManyCodesSentTryLater, Sent.TooManyCodesSentTryLater], [Outcome(Address, "another"), Outcome(Address, null)]);
        Assert.True(SignIn(Address, code, "his own").Success);
        Assert.Equal(Sent.SuccessWaitForVerify, Outcome(Address, "his own"));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("ann")]
    [InlineData("ann<ben@example.org>")]
    [InlineData("ben(ann)@example.org")]
    [InlineData("\u001b[2Jben@example.org")]
    [InlineData("\u202egro.elpmaxe@neb\u202c@example.org")]   // reads as another one from right to left
    public void Only_a_plain_address_is_one(string? address)
    {
        Assert.Equal(Sent.InvalidEmailFormat, Outcome(address));
        Assert.Equal(InvalidEmailFormat, SignIn(address, null).Type);
        Assert.Empty(_post.Letters);
    }

    [Fact]
    public void What_nobody_takes_is_told()
    {
        _post.Answer = "550 nobody here";
        Assert.Equal(Sent.FailedToSendEmail, Outcome(Address));
    }

    [Fact]
    public void Without_mail_the_host_reads_the_letters()
    {
        using var server = new TestServer();
        using var visitor = new Visitor(server);
        TextWriter window = Console.Out;
        var shown = new StringWriter();
        Console.SetOut(shown);
        EmailSendCodeResponse answer = visitor.Ask<EmailSendCodeResponse>(ApiPaths.EmailSend, new EmailSendCodeRequest { Email = Address, Language = "xx" });
        Console.SetOut(window);
        Assert.StartsWith("This server sends no mail", answer.Message);
        string code = $"{shown}".Split($"To {Address}: ")[1][..6];
        Assert.True(visitor.Ask<AuthResponse_Email>(ApiPaths.EmailVerify, new AuthRequest_Email { Email = Address, Otp = code }).Success);
    }

    [Fact]
    public void Nothing_secret_lies_in_the_servers_folder()
    {
        Ask(Address);
        var request = new AuthRequest_Email { Email = Address, Otp = _post.Code, DeviceId = "a device", GuestToken = "a guest", DeviceSecret = "a secret" };
        string token = _visitor.Ask<AuthResponse_Email>(ApiPaths.EmailVerify, request, "a key").Token!;
        using var player = new Visitor(_server, token);
        Outcome(Address, "a secret");
        (request.Otp, string code) = (_post.Code, _post.Code);
        string second = player.Ask<AuthResponse_Email>(ApiPaths.EmailVerify, request, "a key").Token!;
        player.Ask<PushRegisterResponse>(ApiPaths.PushRegister, new PushRegisterRequest { Token = "a push token", DeviceId = "a device" });

        string kept = string.Concat(Directory.GetFiles(_server.Services.GetRequiredService<ServerFolder>().GetPath("")).Where(static file => !file.EndsWith("in use", StringComparison.Ordinal)).Select(static file =>
        {
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            return new StreamReader(stream, Encoding.Latin1).ReadToEnd();
        }));
        Assert.Contains("a push token", kept);
        foreach (string secret in (string[])[Address.ToLowerInvariant(), Address, code, token, second, "a device", "a guest", "a secret"])
            Assert.DoesNotContain(secret, kept);
    }

    (int, string) Ask(string? address, string language = "en") => _visitor.Send(ApiPaths.EmailSend, $$"""{ "Email": "{{address}}", "Language": "{{language}}" }""");

    Sent Outcome(string? address, string? device = null) => _visitor.Ask<EmailSendCodeResponse>(ApiPaths.EmailSend, new EmailSendCodeRequest { Email = address, DeviceSecret = device }).Type;

    AuthResponse_Email SignIn(string? address, string? code, string? device = null) =>
        _visitor.Ask<AuthResponse_Email>(ApiPaths.EmailVerify, new AuthRequest_Email { Email = address, Otp = code, DeviceSecret = device });

    PlayerModel Enter(AuthResponse_Email answer)
    {
        using var player = new Visitor(_server, answer.Token);
        return player.Ask<AccountLoginResponse>(ApiPaths.AccountLogin).Player!;
    }

    static long Coins(PlayerModel player) => player.Progress!.Stats.Single(static stat => stat.Id == PlayerStats.Coins).Value;
}
