using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;

namespace Mirevale.Server.Maps;

[ApiController]
public class OwnerController(MapOwners owners, Tokens tokens, ServerFolder folder) : ControllerBase
{
    [Needs(PermissionType.Map_Download), Changes(CanRepeat = true), HttpGet("maps/{map:int}/download")]
    public DownloadMapResponse Download(int map)
    {
        DownloadMapResponse.Outcome outcome = owners.Download(User.Player(), map);
        return outcome != DownloadMapResponse.Outcome.Success ? new(outcome) : new(outcome)
        {
            PresignedURL = $"{folder.Settings.AddressFor(Request)}/maps/package?token={tokens.SignFile(new() { [MapFileController.MapClaim] = $"{map}" })}",
            SetAsOwned = true,
        };
    }

    [Needs(PermissionType.Map_Rate), Changes, HttpPost(ApiPaths.MapsRate)]
    public RateMapResponse Rate(RateMapRequest request) => new(owners.Rate(User.Player(), request.MapId, request.Rating));

    [Needs(PermissionType.Store_Purchase), Changes, HttpPost(ApiPaths.StorePurchase)]
    public PurchaseStoreItemResponse Buy(PurchaseStoreItemRequest request) => owners.Buy(User.Player(), request.StoreItemId);
}
