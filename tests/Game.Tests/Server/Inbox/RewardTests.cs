using Mirevale.Tests.Online;

namespace Mirevale.Tests.Server.Inbox;

public class RewardTests
{
    [Fact]
    public void Players_cannot_claim_the_rewards_of_others()
    {
        using var server = new TestServer();
        using TestClient anna = TestClient.SignIn(server), ben = TestClient.SignIn(server);
        ben.Post<ClaimReferrerResponse>(ApiPaths.ReferrerClaim, new ClaimReferrerRequest { ReferrerCode = SharedUtils.EncodeIdToBase36(anna.Id) });   // pays them both
        string reward = anna.Post<FetchRewardsResponse>(ApiPaths.RewardsFetch).Rewards!.Single().Id!;
        Assert.Equal([0, 1, 0], new[] { ben, anna, anna }.Select(player => player.Post<ClaimRewardsResponse>(ApiPaths.RewardsClaim, new ClaimRewardsRequest { RewardIds = [reward] }).ClaimedRewardsIds!.Count));
    }

    [Fact]
    public void Players_cannot_flood_the_hosts_list_of_videos()
    {
        using var server = new TestServer();
        using TestClient player = TestClient.SignIn(server);
        for (int i = 0; i < 30; i++)
            player.Post<SubmitSocialResponse>(ApiPaths.SocialSubmit, new SubmitSocialRequest { Url = $"https://youtu.be/{i:D11}" });
        Assert.Equal(20, server.RunCommand("videos").Count('\n'));
    }
}
