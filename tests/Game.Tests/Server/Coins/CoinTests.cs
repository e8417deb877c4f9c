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
    readonly Visitor _player;

    public CoinTests() => _player = Visitor.Player(_server);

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
    public void Only_coins_that_are_there_can_be_spent(string? currency, string amount, SpendCurrencyResponse.Outcome? outcome, long left)
    {
        string body = $$"""{ "Currency": {{(currency == null ? "null" : $"\"{currency}\"")}}, "Amount": {{amount}}, "SpendType": null, "SpendId": null, "Metadata": null }""";
        (int status, string answer) = _player.Send(ApiPaths.StoreSpend, body);
        Assert.Equal(outcome == null ? 400 : 200, status);
        if (outcome != null)
            Assert.Contains($"\"Type\":{(int)outcome}", answer);
        Assert.Equal((left, left), Balance(_player));
    }

    [Fact]
    public void A_call_that_comes_again_takes_nothing_more()
    {
        using Visitor other = Visitor.Player(_server);
        string[] answers = AtOnce(20, _ => Spend(_player, "a key"));
        Assert.Single(answers.Distinct());
        Assert.Equal((9, 9), Balance(_player));
        Spend(other, "a key");
        Spend(_player, "another key");
        Spend(_player, "");
        Spend(_player, "");
        Assert.Equal([(9L, 9L), (6L, 6L)], [Balance(other), Balance(_player)]);
    }

    [Fact]
    public void Many_calls_at_once_take_no_more_than_there_is()
    {
        string[] answers = AtOnce(30, number => Spend(_player, $"{number}"));
        Assert.Equal(10, answers.Count(static answer => answer.Contains("\"Type\":0")));
        Assert.Equal((0, 0), Balance(_player));
    }

    static string[] AtOnce(int copies, Func<int, string> call) => [.. Enumerable.Range(0, copies).AsParallel().WithDegreeOfParallelism(copies).Select(call)];

    static string Spend(Visitor who, string key)
    {
        (int status, string answer) = who.Send(ApiPaths.StoreSpend, """{ "Currency": "Coins", "Amount": 1, "SpendType": "Product", "SpendId": "Hat" }""", key);
        Assert.Equal(200, status);
        return answer;
    }

    /// <summary>And the sum of all its moves.</summary>
    (long Coins, long Moved) Balance(Visitor who)
    {
        using SqliteConnection db = _server.Services.GetRequiredService<Database>().Open();
        return db.QuerySingle<(long, long)>("SELECT coins, (SELECT sum(amount) FROM coin_moves WHERE player = @Id) FROM players WHERE id = @Id", new { who.Id });
    }
}
