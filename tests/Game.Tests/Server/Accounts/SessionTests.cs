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

    readonly TestClock _clock = new();
    readonly TestServer _server;
    readonly TestClient _anna;

    public SessionTests()
    {
        _server = new(configure: _clock.AddTo);
        _anna = TestClient.SignIn(_server);
        _anna.Post<SetUsernameResponse>(ApiPaths.UsernameSet, new SetUsernameRequest { Username = "Anna" });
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
    public void Host_commands_work_from_another_terminal(string command, string expected, RoleType? role)
    {
        Assert.StartsWith(expected, RunHostCommand(command));
        using (TestClient newSession = TestClient.SignIn(_server, _anna.Id))   // new sessions have the new role immediately
            Assert.Equal(role, newSession.Send(ApiPaths.PlayerGet) is { Status: 200 } response ? newSession.Post<PlayerDataResponse>(ApiPaths.PlayerGet).Player!.Role : null);
        _clock.Offset = TimeSpan.FromSeconds(31);
        Assert.Equal(role == RoleType.Player ? 200 : 401, _anna.Send(ApiPaths.PlayerGet).Status);
        RunHostCommand("role Anna Player");
        using TestClient unbanned = TestClient.SignIn(_server, _anna.Id);
        Assert.Equal(200, unbanned.Send(ApiPaths.PlayerGet).Status);
    }

    /// <summary>The backup doesn't include players who joined later, so the server assigns their IDs again.</summary>
    [Fact]
    public void Restoring_a_backup_does_not_revive_sessions()
    {
        using SqliteConnection db = _server.Services.GetRequiredService<Database>().Open(), copy = new("Data Source=:memory:");
        copy.Open();
        db.BackupDatabase(copy);
        RunHostCommand("role Anna Moderator");
        using TestClient moderator = TestClient.SignIn(_server, _anna.Id), lostPlayer = TestClient.SignIn(_server);
        copy.BackupDatabase(db);
        RunHostCommand("ban Anna");
        using TestClient newcomer = TestClient.SignIn(_server);
        Assert.Equal(lostPlayer.Id, newcomer.Id);
        Assert.Equal([401, 401, 200], new[] { moderator, lostPlayer, newcomer }.Select(static player => player.Send(ApiPaths.PlayerGet).Status));
    }

    [Fact]
    public void Deleted_accounts_lose_their_data_and_sessions()
    {
        const string payment = """{ "Currency": "Coins", "Amount": 1 }""";
        Assert.Contains("\"Type\":0", _anna.Send(ApiPaths.StoreSpend, payment, key: "a payment").Text);
        string upload = _anna.Post<CloudSavePushResponse>(ApiPaths.CloudSavePush).PresignUploadUrl!;
        Assert.Equal([DeleteAccountResponse.Outcome.Success, DeleteAccountResponse.Outcome.Success], Enumerable.Range(0, 2).Select(_ => _anna.Post<DeleteAccountResponse>(ApiPaths.AccountDelete, key: "a key").Type));
        Assert.Equal(DeleteAccountResponse.Outcome.PlayerNotFound, _anna.Post<DeleteAccountResponse>(ApiPaths.AccountDelete, key: "another key").Type);
        using (var http = new HttpClient())
        using (HttpResponseMessage response = http.Send(new(HttpMethod.Put, upload) { Content = new ByteArrayContent([1]) }))
            Assert.False(response.IsSuccessStatusCode);
        Assert.Empty(Directory.GetFiles(_server.Services.GetRequiredService<ServerFolder>().GetPath("Saves")));
        Assert.Contains("\"Type\":2", _anna.Send(ApiPaths.StoreSpend, payment, key: "a payment").Text);   // the response stored for retries is gone too
        _clock.Offset = TimeSpan.FromSeconds(31);
        Assert.Equal(401, _anna.Send(ApiPaths.PlayerGet).Status);
        using TestClient other = TestClient.SignIn(_server);
        Assert.Null(other.Post<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest { PlayerId = _anna.Id }).Player);
        Assert.Equal(GameError.None, other.Post<SetUsernameResponse>(ApiPaths.UsernameSet, new SetUsernameRequest { Username = "Anna" }).Error);
    }

    [Fact]
    public void Profile_updates_only_change_set_fields_and_are_limited_in_size()
    {
        Assert.Equal(GameError.None, UpdateProfile(new() { Icon = "cat", BgIcon = "sky" }));
        Assert.Equal(GameError.None, UpdateProfile(new() { Icon = "fox" }));
        Assert.Equal(GameError.None, UpdateProfile(null));
        Assert.Equal(GameError.UnknownError, UpdateProfile(new() { FavoriteSkin = new('x', 5000) }));
        Assert.Equal(new() { Icon = "fox", BgIcon = "sky" }, _anna.Post<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest { Args = GetPlayerDataArgs.All }).Player!.Profile);

        GameError UpdateProfile(ProfileModel? profile) => _anna.Post<UpdateProfileResponse>(ApiPaths.ProfileUpdate, new UpdateProfileRequest { Profile = profile }).Error;
    }

    [Fact]
    public void Developers_sign_in_with_a_password()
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
            var response = _anna.Post<AuthResponse_Password>(ApiPaths.AuthPassword, new AuthRequest_Password { Username = name, Password = password, IsRegister = isNew });
            Assert.Equal((outcome, outcome == Success), (response.Type, response.Success));
        }
        Environment.SetEnvironmentVariable(KeyVariable, null);
        Assert.Equal(404, _anna.Send(ApiPaths.AuthPassword).Status);
    }

    [Fact]
    public void An_administrators_code_replaces_the_key_once()
    {
        Assert.Equal(403, _anna.Send(ApiPaths.AuthCode, null).Status);
        RunHostCommand("role Anna Admin");
        using TestClient admin = TestClient.SignIn(_server, _anna.Id);
        Assert.Equal([200, 404], TryCodeTwice(0));
        Assert.Equal([404, 404], TryCodeTwice(11));

        int[] TryCodeTwice(double minutes)
        {
            string code = JsonConvert.DeserializeObject<GetAuthCodeResponse>(admin.Send(ApiPaths.AuthCode, null).Text)!.Code!;
            _clock.Offset += TimeSpan.FromMinutes(minutes);
            using var developer = new TestClient(_server) { Headers = { { GameCommon.AdminKeyHeader, code } } };
            return [developer.Send(ApiPaths.AuthPassword).Status, developer.Send(ApiPaths.AuthPassword).Status];
        }
    }

    /// <summary>Runs a command in another process that only knows the server's folder, and returns the output.</summary>
    string RunHostCommand(string command)
    {
        string folder = _server.Services.GetRequiredService<ServerFolder>().GetPath("");
        using Process host = Process.Start(new ProcessStartInfo("dotnet", [typeof(ServerFolder).Assembly.Location, .. command.Split(' '), "--data", folder]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        return host.StandardOutput.ReadToEnd() + host.StandardError.ReadToEnd();
    }
}
