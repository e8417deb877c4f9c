using System.Net;
using System.Net.Sockets;
using System.Text;
using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.Server.Core;

/// <summary>Tests rules that apply to all API calls.</summary>
public sealed class CallTests : IDisposable
{
    const string SpendRequest = """{ "Currency": "Coins", "Amount": 1 }""";

    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public void Failed_calls_change_nothing()
    {
        using var anonymous = new TestClient(_server);
        using var guest = new TestClient(_server, anonymous.Post<AuthResponse_Guest>(ApiPaths.AuthGuest).Token);
        using var forger = new TestClient(_server, guest.Headers.Authorization!.Parameter![..^2] + "xx");
        using TestClient player = TestClient.SignIn(_server);
        (TestClient Who, string Path, string? Body, int Status)[] calls =
        [
            (anonymous, "health", null, 200),
            (anonymous, ApiPaths.StoreSpend, SpendRequest, 401),
            (forger, ApiPaths.PlayerGet, "{}", 401),
            (guest, ApiPaths.PlayerGet, "{}", 200),
            (guest, ApiPaths.AccountLogin, "{}", 200),
            (guest, ApiPaths.StoreSpend, SpendRequest, 403),
            (player, ApiPaths.AuthCode, null, 403),
            (player, ApiPaths.StoreSpend, "{", 400),
            (player, ApiPaths.StoreSpend, "null", 400),
            (player, ApiPaths.StoreSpend, "[1]", 400),
            (player, ApiPaths.StoreSpend, $$"""{ "More": {{new string('[', 5000) + new string(']', 5000)}} }""", 400),
            (player, ApiPaths.ProfileUpdate, $$"""{ "Profile": { "Icon": "{{new string('x', 100_000)}}" } }""", 413),
            (player, "no/such/call", "{}", 404),
        ];
        Assert.Equal(calls.Select(static call => (call.Path, call.Status)), calls.Select(static call => (call.Path, call.Who.Send(call.Path, call.Body).Status)));

        using (SqliteConnection db = _server.Services.GetRequiredService<Database>().Open())
            db.Execute("DROP TABLE coin_moves");
        Assert.Equal((500, ""), player.Send(ApiPaths.StoreSpend, SpendRequest));
        Assert.Equal(GameCommon.CreateAccountCoinsBonus, player.Post<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest { Args = GetPlayerDataArgs.All }).Player!.Progress!.Stats.Single().Value);
    }

    [Fact]
    public void Only_players_who_call_too_often_are_rejected()
    {
        using TestClient busy = TestClient.SignIn(_server), other = TestClient.SignIn(_server);
        Assert.Contains(429, Enumerable.Range(0, 1000).Select(_ => busy.Send(ApiPaths.PlayerGet).Status));
        Assert.Equal(200, other.Send(ApiPaths.PlayerGet).Status);
    }

    [Fact]
    public void On_a_private_server_every_caller_is_its_owner()
    {
        using var server = new TestServer(isPrivate: true);
        using var game = new TestClient(server);
        PlayerModel[] owners = [.. Enumerable.Range(0, 8).AsParallel().WithDegreeOfParallelism(8).Select(_ =>
        {
            using var owner = new TestClient(server, game.Post<AuthResponse_Guest>(ApiPaths.AuthGuest).Token);
            return owner.Post<AccountLoginResponse>(ApiPaths.AccountLogin).Player!;
        })];
        Assert.Equal([(2, RoleType.Player, 10L)], owners.Select(static owner => (owner.Id, owner.Role, owner.Progress!.Stats.Single().Value)).Distinct());
    }

    /// <summary>The server keeps its responses to purchases for as long as the account exists.</summary>
    [Fact]
    public void Refused_calls_take_up_no_space()
    {
        using TestClient player = TestClient.SignIn(_server);
        for (int i = 0; i < 3; i++)
            player.Post<SpendCurrencyResponse>(ApiPaths.StoreSpend, new SpendCurrencyRequest { Currency = PlayerStats.Coins, Amount = -1 }, key: $"{i}");
        using SqliteConnection db = _server.Services.GetRequiredService<Database>().Open();
        Assert.Equal(0, db.ExecuteScalar<int>("SELECT count(*) FROM answers"));
    }

    /// <summary>Otherwise, anyone could use up the host's memory, even without an account.</summary>
    [Theory]
    [InlineData("PUT", "files?token=x")]
    [InlineData("POST", ApiPaths.MapsPublish)]
    public void Form_fields_take_up_no_memory(string method, string path)
    {
        const int length = 32 << 20;
        using TestClient player = TestClient.SignIn(_server);
        var server = new Uri(_server.Address);
        using var connection = new TcpClient(server.Host, server.Port);
        long bytesBefore = GC.GetTotalMemory(forceFullCollection: true);
        connection.GetStream().Write(Encoding.ASCII.GetBytes($"""
            {method} /{path} HTTP/1.1
            Host: {server.Authority}
            Authorization: {player.Headers.Authorization}
            Content-Type: multipart/form-data; boundary=X
            Content-Length: {length + 1000}

            --X
            Content-Disposition: form-data; name="text"


            """.ReplaceLineEndings("\r\n")));
        byte[] text = new byte[1 << 16];
        for (int sent = 0; sent < length; sent += text.Length)
            connection.GetStream().Write(text);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - bytesBefore, long.MinValue, length / 4);
    }

    [Theory]
    [InlineData("2001:db8::1", "2001:db8::2:3:4:5", true)]
    [InlineData("2001:db8::1", "2001:db8:0:1::1", false)]
    [InlineData("192.0.2.1", "192.0.2.2", false)]
    [InlineData("::ffff:192.0.2.1", "::ffff:192.0.2.2", false)]
    public void Limits_apply_to_networks(string caller, string other, bool shareLimits) =>
        Assert.Equal(shareLimits, RateLimits.GetNetwork(IPAddress.Parse(caller)) == RateLimits.GetNetwork(IPAddress.Parse(other)));
}
