using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;

namespace Mirevale.Server.Inbox;

[ApiController, RequirePermission(PermissionType.Player_Common)]
public class InboxController(InboxStore inbox) : ControllerBase
{
    string Language => $"{Request.Headers.AcceptLanguage}";

    [HttpPost(ApiPaths.RewardsFetch)]
    public FetchRewardsResponse GetRewards(FetchRewardsRequest request) => new() { Rewards = Greeter.Translate(inbox.GetRewards(User.GetPlayerId()), User.GetPlayerId(), Language) };

    [Transaction, HttpPost(ApiPaths.RewardsClaim)]
    public ClaimRewardsResponse ClaimRewards(ClaimRewardsRequest request) =>
        new() { ClaimedRewardsIds = [.. (request.RewardIds ?? []).Distinct().Take(GameCommon.FetchRewardsBatchSize).Where(id => inbox.ClaimReward(User.GetPlayerId(), id))] };

    [HttpGet(ApiPaths.MessagesFetch)]
    public FetchServerMessagesResponse GetMessages() => new() { Messages = Greeter.Translate(inbox.GetMessages(User.GetPlayerId()), Language) };

    [Transaction(IsIdempotent = true), HttpPost(ApiPaths.MessagesRead)]
    public ReadServerMessageResponse MarkMessageRead(ReadServerMessageRequest request)
    {
        inbox.MarkRead(User.GetPlayerId(), request.MessageId);
        return new();
    }
}
