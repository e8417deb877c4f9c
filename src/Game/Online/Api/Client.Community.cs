namespace Mirevale.Online.Api;

/// <summary>API calls for coins, rewards, messages and other players.</summary>
public partial class Client
{
    public Task<Response<SpendCurrencyResponse>> TrySpendCurrency(SpendCurrencyRequest request, RequestArgs args) =>
        _api.PostAsync<SpendCurrencyResponse>(ApiPaths.StoreSpend, request, args);

    public Task<Response<object>> TestReward(TestRewardedRequest request, RequestArgs args) =>
        _api.PostAsync<object>(ApiPaths.AdsTestRewarded, request, args);

    public Task<Response<FetchRewardsResponse>> FetchRewards(FetchRewardsRequest request, CancellationToken cancellation = default, bool isUserInitiated = true) =>
        _api.PostAsync<FetchRewardsResponse>(ApiPaths.RewardsFetch, request, RequestArgs.Saving with { ShouldNotifyPlayer = isUserInitiated }, cancellation);

    public Task<Response<ClaimRewardsResponse>> ClaimRewards(ClaimRewardsRequest request, bool isUserInitiated = true) =>
        _api.PostAsync<ClaimRewardsResponse>(ApiPaths.RewardsClaim, request, new() { ShouldNotifyPlayer = isUserInitiated });

    public Task<Response<FetchServerMessagesResponse>> FetchServerMessages(bool isUserInitiated = true) =>
        _api.GetAsync<FetchServerMessagesResponse>(ApiPaths.MessagesFetch, new() { ShouldNotifyPlayer = isUserInitiated });

    public Task<Response<ReadServerMessageResponse>> ReadServerMessage(ReadServerMessageRequest request) =>
        _api.PostAsync<ReadServerMessageResponse>(ApiPaths.MessagesRead, request);

    public Task<Response<LeaderboardGetResponse>> LeaderboardGet(LeaderboardGetRequest request) =>
        _api.PostAsync<LeaderboardGetResponse>(ApiPaths.LeaderboardGet, request);

    public Task<Response<ReportSubmitResponse>> ReportSubmit(ReportSubmitRequest request) =>
        _api.PostAsync<ReportSubmitResponse>(ApiPaths.ReportsSubmit, request);

    /// <summary>Returns all reports by players. Only works for moderators.</summary>
    public Task<Response<ListReportsResponse>> ListReports() =>
        _api.GetAsync<ListReportsResponse>(ApiPaths.ReportsList);

    public Task<Response<SubmitSocialResponse>> SubmitSocial(SubmitSocialRequest request) =>
        _api.PostAsync<SubmitSocialResponse>(ApiPaths.SocialSubmit, request);

    public Task<Response<DiscordConnectResponse>> DiscordConnect() =>
        _api.GetAsync<DiscordConnectResponse>(ApiPaths.DiscordConnect);

    public Task<Response<DiscordDisconnectResponse>> DiscordDisconnect() =>
        _api.GetAsync<DiscordDisconnectResponse>(ApiPaths.DiscordDisconnect);
}
