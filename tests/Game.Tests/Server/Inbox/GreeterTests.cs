using Mirevale.Tests.Online;

namespace Mirevale.Tests.Server.Inbox;

public class GreeterTests
{
    [Fact]
    public void Solo_players_get_one_greeting_and_a_lootbox_on_the_second_day()
    {
        var clock = new TestClock();
        using var server = new TestServer(isPrivate: true, configure: clock.AddTo);
        for (int day = 0; day < 4; day++, clock.Offset += TimeSpan.FromDays(1))
        {
            using TestClient player = TestClient.SignIn(server, playerId: day == 0 ? null : PlayerModel.GuestId + 1);
            player.Post<AccountLoginResponse>(ApiPaths.AccountLogin, new AccountLoginRequest { Language = "en" });
            player.Headers.Add("Accept-Language", "de");   // the greeting must be translated even if the player changes the language later
            Assert.Contains("Willkommen", player.Send(ApiPaths.MessagesFetch, body: null).Text);
            List<RewardDto> rewards = player.Post<FetchRewardsResponse>(ApiPaths.RewardsFetch).Rewards!;
            Assert.Equal(day == 1 ? 1 : 0, rewards.Count);
            player.Post<ClaimRewardsResponse>(ApiPaths.RewardsClaim, new ClaimRewardsRequest { RewardIds = [.. rewards.Select(static reward => reward.Id!)] });
        }
    }
}
