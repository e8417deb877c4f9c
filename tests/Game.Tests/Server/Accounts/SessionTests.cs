using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Tests.Online;
using Newtonsoft.Json;
using static Tolvar.Shared.AuthResponse_Password.Outcome;

namespace Mirevale.Tests.Server.Accounts;

public sealed class SessionTests : IDisposable
{
    const string KeyVariable = "mirevale_AdminKey";

    readonly ServerTime _time = new();
    readonly TestServer _server;
    readonly Visitor _anna;

    public SessionTests()
    {
        _server = new(configure: _time.Use);
        _anna = Visitor.Player(_server);
        _anna.Ask<SetUsernameResponse>(ApiPaths.UsernameSet, new SetUsernameRequest { Username = "Anna" });
    }

    public void Dispose()
    {
        _anna.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData("role anna moderator", "anna now has the role Moderator.", RoleType.Moderator)]
    [InlineData("ban Anna", "Anna is banned.", null)]
    [InlineData("role Anna 7", "'role Anna' isn't a valid option. See ./serve help", RoleType.Player)]
    [InlineData("role Ben Admin", "There is no player called Ben.", RoleType.Player)]
    public void A_host_rules_from_another_terminal(string words, string says, RoleType? role)
    {
        Assert.StartsWith(says, Tell(words));
        using (Visitor again = Visitor.Player(_server, _anna.Id))   // a session that begins now counts at once
            Assert.Equal(role, again.Send(ApiPaths.PlayerGet) is { Status: 200 } answer ? again.Ask<PlayerDataResponse>(ApiPaths.PlayerGet).Player!.Role : null);
        _time.Ahead = TimeSpan.FromSeconds(31);
        Assert.Equal(role == RoleType.Player ? 200 : 401, _anna.Send(ApiPaths.PlayerGet).Status);
        Tell("role Anna Player");
        using Visitor pardoned = Visitor.Player(_server, _anna.Id);
        Assert.Equal(200, pardoned.Send(ApiPaths.PlayerGet).Status);
    }

    /// <summary>It knows nothing of what has come since, and gives the same numbers once more.</summary>
    [Fact]
    public void A_copy_that_the_host_puts_back_revives_no_session()
    {
        using SqliteConnection db = _server.Services.GetRequiredService<Database>().Open(), copy = new("Data Source=:memory:");
        copy.Open();
        db.BackupDatabase(copy);
        Tell("role Anna Moderator");
        using Visitor moderator = Visitor.Player(_server, _anna.Id), former = Visitor.Player(_server);
        copy.BackupDatabase(db);
        Tell("ban Anna");
        using Visitor newcomer = Visitor.Player(_server);
        Assert.Equal(former.Id, newcomer.Id);
        Assert.Equal([401, 401, 200], new[] { moderator, former, newcomer }.Select(static player => player.Send(ApiPaths.PlayerGet).Status));
    }

    [Fact]
    public void Who_deletes_his_account_is_gone()
    {
        string upload = _anna.Ask<CloudSavePushResponse>(ApiPaths.CloudSavePush).PresignUploadUrl!;
        Assert.Equal([DeleteAccountResponse.Outcome.Success, DeleteAccountResponse.Outcome.Success], Enumerable.Range(0, 2).Select(_ => _anna.Ask<DeleteAccountResponse>(ApiPaths.AccountDelete, key: "a key").Type));
        using (var http = new HttpClient())
        using (HttpResponseMessage late = http.Send(new(HttpMethod.Put, upload) { Content = new ByteArrayContent([1]) }))
            Assert.False(late.IsSuccessStatusCode);
        Assert.Empty(Directory.GetFiles(_server.Services.GetRequiredService<ServerFolder>().GetPath("Saves")));
        Assert.Contains("\"Type\":2", _anna.Send(ApiPaths.StoreSpend, """{ "Currency": "Coins", "Amount": 1 }""").Text);
        _time.Ahead = TimeSpan.FromSeconds(31);
        Assert.Equal(401, _anna.Send(ApiPaths.PlayerGet).Status);
        using Visitor other = Visitor.Player(_server);
        Assert.Null(other.Ask<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest { PlayerId = _anna.Id }).Player);
        Assert.Equal(GameError.None, other.Ask<SetUsernameResponse>(ApiPaths.UsernameSet, new SetUsernameRequest { Username = "Anna" }).Error);
    }

    [Fact]
    public void A_profile_takes_over_what_is_set_and_no_more_than_it_holds()
    {
        Assert.Equal(GameError.None, Show(new() { Icon = "cat", BgIcon = "sky" }));
        Assert.Equal(GameError.None, Show(new() { Icon = "fox" }));
        Assert.Equal(GameError.None, Show(null));
        Assert.Equal(GameError.UnknownError, Show(new() { FavoriteSkin = new('x', 5000) }));
        Assert.Equal(new() { Icon = "fox", BgIcon = "sky" }, _anna.Ask<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest { Args = GetPlayerDataArgs.All }).Player!.Profile);

        GameError Show(ProfileModel? profile) => _anna.Ask<UpdateProfileResponse>(ApiPaths.ProfileUpdate, new UpdateProfileRequest { Profile = profile }).Error;
    }

    [Fact]
    public void Developers_come_in_with_a_password()
    {
        (bool, string, string, AuthResponse_Password.Outcome)[] calls =
        [
            (false, "Developer", "abcd1234", PlayerNotFound),
            (true, "De", "abcd1234", InvalidUsernameFormat),
            (true, "Developer", "abcd", InvalidPasswordFormat),
            (true, "Developer", "abcd1234", Success),
            (true, "DEVELOPER", "abcd1234", UsernameIsAlreadyTaken),
            (false, "Developer", "abcd12345", WrongPassword),
            (false, "developer", "abcd1234", Success),
        ];
        Environment.SetEnvironmentVariable(KeyVariable, "the key");
        _anna.Headers.Add(GameCommon.AdminKeyHeader, "the key");
        foreach ((bool isNew, string name, string password, AuthResponse_Password.Outcome outcome) in calls)
        {
            var answer = _anna.Ask<AuthResponse_Password>(ApiPaths.AuthPassword, new AuthRequest_Password { Username = name, Password = password, IsRegister = isNew });
            Assert.Equal((outcome, outcome == Success), (answer.Type, answer.Success));
        }
        Environment.SetEnvironmentVariable(KeyVariable, null);
        Assert.Equal(404, _anna.Send(ApiPaths.AuthPassword).Status);
    }

    [Fact]
    public void An_administrators_code_stands_in_for_the_key_once()
    {
        Assert.Equal(403, _anna.Send(ApiPaths.AuthCode, null).Status);
        Tell("role Anna Admin");
        using Visitor admin = Visitor.Player(_server, _anna.Id);
        Assert.Equal([200, 404], Try(0));
        Assert.Equal([404, 404], Try(11));

        int[] Try(double minutes)
        {
            string code = JsonConvert.DeserializeObject<GetAuthCodeResponse>(admin.Send(ApiPaths.AuthCode, null).Text)!.Code!;
            _time.Ahead += TimeSpan.FromMinutes(minutes);
            using var developer = new Visitor(_server) { Headers = { { GameCommon.AdminKeyHeader, code } } };
            return [developer.Send(ApiPaths.AuthPassword).Status, developer.Send(ApiPaths.AuthPassword).Status];
        }
    }

    /// <summary>What another process of the server answers, which knows of this one only its folder.</summary>
    string Tell(string words)
    {
        string folder = _server.Services.GetRequiredService<ServerFolder>().GetPath("");
        using Process host = Process.Start(new ProcessStartInfo("dotnet", [typeof(ServerFolder).Assembly.Location, .. words.Split(' '), "--data", folder]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        return host.StandardOutput.ReadToEnd() + host.StandardError.ReadToEnd();
    }
}
