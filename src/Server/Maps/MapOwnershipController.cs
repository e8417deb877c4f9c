using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;

namespace Mirevale.Server.Maps;

[ApiController]
public class MapOwnershipController(MapOwnershipStore owners, Tokens tokens, ServerFolder folder) : ControllerBase
{
    [RequirePermission(PermissionType.Map_Download), Transaction(IsIdempotent = true), HttpGet("maps/{map:int}/download")]
    public DownloadMapResponse Download(int map)
    {
        DownloadMapResponse.Outcome outcome = owners.Download(User.GetPlayerId(), map);
        return outcome != DownloadMapResponse.Outcome.Success ? new(outcome) : new(outcome)
        {
            PresignedURL = $"{folder.Settings.GetBaseUrl(Request)}/maps/package?token={tokens.CreateFileToken(new() { [MapFileController.MapClaim] = $"{map}" })}",
            SetAsOwned = true,
        };
    }

    [RequirePermission(PermissionType.Map_Rate), Transaction, HttpPost(ApiPaths.MapsRate)]
    public RateMapResponse Rate(RateMapRequest request) => new(owners.Rate(User.GetPlayerId(), request.MapId, request.Rating));

    [RequirePermission(PermissionType.Store_Purchase), Transaction, HttpPost(ApiPaths.StorePurchase)]
    public PurchaseStoreItemResponse Buy(PurchaseStoreItemRequest request) => owners.Buy(User.GetPlayerId(), request.StoreItemId);
}
