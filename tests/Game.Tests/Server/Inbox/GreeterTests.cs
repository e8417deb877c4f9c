using Mirevale.Tests.Online;

namespace Mirevale.Tests.Server.Inbox;

public class GreeterTests
{
    [Fact]
    public void Who_plays_alone_gets_one_letter_and_on_the_second_day_one_box()
    {
        var time = new ServerTime();
        using var server = new TestServer(isPrivate: true, configure: time.Use);
        for (int day = 0; day < 4; day++, time.Ahead += TimeSpan.FromDays(1))
        {
            using Visitor player = Visitor.Player(server, known: day == 0 ? null : PlayerModel.GuestId + 1);
            player.Ask<AccountLoginResponse>(ApiPaths.AccountLogin, new AccountLoginRequest { Language = "en" });
            player.Headers.Add("Accept-Language", "de");   // he chose it after he was greeted
            Assert.Contains("Willkommen", player.Send(ApiPaths.MessagesFetch, body: null).Text);
            List<RewardDto> rewards = player.Ask<FetchRewardsResponse>(ApiPaths.RewardsFetch).Rewards!;
            Assert.Equal(day == 1 ? 1 : 0, rewards.Count);
            player.Ask<ClaimRewardsResponse>(ApiPaths.RewardsClaim, new ClaimRewardsRequest { RewardIds = [.. rewards.Select(static reward => reward.Id!)] });
        }
    }
}
