using System.Net.Http.Headers;

namespace Mirevale.Online.Api;

/// <summary>API calls for published maps.</summary>
public partial class Client
{
    /// <summary>Publishes a map. All data the server needs is in the package.</summary>
    public async Task<Response<PublishMapResponse>> Publish(byte[] file, PublishMapArgs args)
    {
        using var package = new ByteArrayContent(file) { Headers = { ContentType = new MediaTypeHeaderValue("application/zip") } };
        using var form = new MultipartFormDataContent { { package, "file", "map.zip" } };
        return await _api.PostAsync<PublishMapResponse>(ApiPaths.MapsPublish, form, new() { RetryCount = 1, TimeoutSeconds = 30, ShouldNotifyPlayer = false });
    }

    /// <summary>Returns published maps. Doesn't notify the player of errors because the list of maps shows them.</summary>
    public Task<Response<ListMapsResponse>> ListMaps(ListMapsRequest request) =>
        _api.PostAsync<ListMapsResponse>(ApiPaths.MapsList, request, new() { ShouldNotifyPlayer = false });

    public Task<Response<GetMapsDataResponse>> GetMapsData(GetMapsDataRequest request, RequestArgs? args = null) =>
        _api.PostAsync<GetMapsDataResponse>(ApiPaths.MapsGet, request, args);

    public Task<Response<FeaturedMapsResponse>> ListFeaturedMaps(FeaturedMapsRequest request) =>
        _api.PostAsync<FeaturedMapsResponse>(ApiPaths.MapsFeatured, request, new() { ShouldNotifyPlayer = false });

    public Task<Response<RateMapResponse>> RateMap(RateMapRequest request) =>
        _api.PostAsync<RateMapResponse>(ApiPaths.MapsRate, request);

    public Task<Response<DownloadMapResponse>> Download(int id) =>
        _api.GetAsync<DownloadMapResponse>(string.Format(ApiPaths.MapsDownload, id), new() { ShouldLogToAnalytics = false });

    public Task<Response<PostMapCommentResponse>> CommentMap(PostMapCommentRequest request) =>
        _api.PostAsync<PostMapCommentResponse>(ApiPaths.CommentsPublish, request);

    public Task<Response<ListMapCommentsResponse>> ListComments(ListMapCommentsRequest request) =>
        _api.PostAsync<ListMapCommentsResponse>(ApiPaths.CommentsList, request);

    public Task<Response<LikeCommentResponse>> LikeComment(LikeCommentRequest request) =>
        _api.PostAsync<LikeCommentResponse>(ApiPaths.CommentsLike, request);

    public Task<Response<PurchaseStoreItemResponse>> TryPurchaseStoreItem(PurchaseStoreItemRequest request, RequestArgs args) =>
        _api.PostAsync<PurchaseStoreItemResponse>(ApiPaths.StorePurchase, request, args);
}
