using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;

namespace Mirevale.Server.Inbox;

[ApiController, Needs(PermissionType.Player_Common)]
public class InboxController(Letterbox letters) : ControllerBase
{
    string Language => $"{Request.Headers.AcceptLanguage}";

    [HttpPost(ApiPaths.RewardsFetch)]
    public FetchRewardsResponse Rewards(FetchRewardsRequest request) => new() { Rewards = Greeter.Translate(letters.Rewards(User.Player()), User.Player(), Language) };

    [Changes, HttpPost(ApiPaths.RewardsClaim)]
    public ClaimRewardsResponse Claim(ClaimRewardsRequest request) =>
        new() { ClaimedRewardsIds = [.. (request.RewardIds ?? []).Distinct().Take(GameCommon.FetchRewardsBatchSize).Where(id => letters.Claim(User.Player(), id))] };

    [HttpGet(ApiPaths.MessagesFetch)]
    public FetchServerMessagesResponse Messages() => new() { Messages = Greeter.Translate(letters.Messages(User.Player()), Language) };

    [Changes(CanRepeat = true), HttpPost(ApiPaths.MessagesRead)]
    public ReadServerMessageResponse Read(ReadServerMessageRequest request)
    {
        letters.MarkRead(User.Player(), request.MessageId);
        return new();
    }
}
