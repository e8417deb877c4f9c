using Mirevale.Tests.Online;
using Mirevale.Tests.Server;
using static Mirevale.Tests.Examples.GiveCoinsResponse;

namespace Mirevale.Tests.Examples;

public class GiftTests
{
    [Fact]
    public void Players_can_give_away_coins()
    {
        using var server = new TestServer();
        using TestClient anna = TestClient.SignIn(server), ben = TestClient.SignIn(server);
        Outcome Give(long amount) => anna.Post<GiveCoinsResponse>("store/give", new GiveCoinsRequest { PlayerId = ben.Id, Amount = amount }).Type;
        Assert.Equal([Outcome.Success, Outcome.NotEnoughCoins], [Give(8), Give(8)]);
    }
}
