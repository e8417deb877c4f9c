using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Tests.Online;
using static Tolvar.Shared.SpendCurrencyResponse.Outcome;

namespace Mirevale.Tests.Server.Coins;

public sealed class CoinTests : IDisposable
{
    readonly TestServer _server = new();
    readonly TestClient _player;

    public CoinTests() => _player = TestClient.SignIn(_server);

    public void Dispose()
    {
        _player.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData("Coins", "3", Success, 7)]
    [InlineData("Coins", "10", Success, 0)]
    [InlineData("Coins", "11", NotEnoughCurrency, 10)]
    [InlineData("Coins", "9223372036854775807", NotEnoughCurrency, 10)]
    [InlineData("Coins", "0", InvalidAmount, 10)]
    [InlineData("Coins", "-5", InvalidAmount, 10)]
    [InlineData("Coins", "-9223372036854775808", InvalidAmount, 10)]
    [InlineData("Money", "3", UnknownCurrency, 10)]
    [InlineData(null, "3", UnknownCurrency, 10)]
    [InlineData("Coins", "9223372036854775808", null, 10)]
    [InlineData("Coins", "1e300", null, 10)]
    [InlineData("Coins", "\"all\"", null, 10)]
    public void Players_can_only_spend_coins_they_have(string? currency, string amount, SpendCurrencyResponse.Outcome? outcome, long remaining)
    {
        string body = $$"""{ "Currency": {{(currency == null ? "null" : $"\"{currency}\"")}}, "Amount": {{amount}}, "SpendType": null, "SpendId": null, "Metadata": null }""";
        (int status, string response) = _player.Send(ApiPaths.StoreSpend, body);
        Assert.Equal(outcome == null ? 400 : 200, status);
        if (outcome != null)
            Assert.Contains($"\"Type\":{(int)outcome}", response);
        Assert.Equal((remaining, remaining), GetBalance(_player));
    }

    [Fact]
    public void Retried_calls_are_charged_only_once()
    {
        using TestClient other = TestClient.SignIn(_server);
        string[] responses = RunInParallel(20, _ => Spend(_player, "a key"));
        Assert.Single(responses.Distinct());
        Assert.Equal((9, 9), GetBalance(_player));
        Spend(other, "a key");
        Spend(_player, "another key");
        Spend(_player, "");
        Spend(_player, "");
        Assert.Equal([(9L, 9L), (6L, 6L)], [GetBalance(other), GetBalance(_player)]);
    }

    [Fact]
    public void Simultaneous_calls_cannot_overspend()
    {
        string[] responses = RunInParallel(30, number => Spend(_player, $"{number}"));
        Assert.Equal(10, responses.Count(static response => response.Contains("\"Type\":0")));
        Assert.Equal((0, 0), GetBalance(_player));
    }

    static string[] RunInParallel(int count, Func<int, string> call) => [.. Enumerable.Range(0, count).AsParallel().WithDegreeOfParallelism(count).Select(call)];

    static string Spend(TestClient player, string key)
    {
        (int status, string response) = player.Send(ApiPaths.StoreSpend, """{ "Currency": "Coins", "Amount": 1, "SpendType": "Product", "SpendId": "Hat" }""", key);
        Assert.Equal(200, status);
        return response;
    }

    /// <summary>Returns the player's balance and the sum of all their transactions, which should be equal.</summary>
    (long Coins, long TransactionTotal) GetBalance(TestClient player)
    {
        using SqliteConnection db = _server.Services.GetRequiredService<Database>().Open();
        return db.QuerySingle<(long, long)>("SELECT coins, (SELECT sum(amount) FROM coin_moves WHERE player = @Id) FROM players WHERE id = @Id", new { player.Id });
    }
}
