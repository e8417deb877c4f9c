using Microsoft.AspNetCore.Mvc;
using Microsoft.AspNetCore.RateLimiting;
using Mirevale.Server.Core;
using static Tolvar.Shared.PublishMapResponse;

namespace Mirevale.Server.Maps;

[ApiController]
public class PublishController(Publisher publisher, MapCatalogue catalogue, ServerFolder folder) : ControllerBase
{
    /// <summary>Well above the limit for maps, so players whose map is slightly too large still receive a proper error message.</summary>
    const long MaxBytes = 8 * GameCommon.MaxMapSizeBytes;

    [RequirePermission(PermissionType.Map_Publish), RequestSizeLimit(MaxBytes), EnableRateLimiting(RateLimits.Publishing), HttpPost(ApiPaths.MapsPublish)]
    public async Task<PublishMapResponse> Publish(IFormFile? file, CancellationToken cancellationToken)
    {
        if (file?.Length > GameCommon.MaxMapSizeBytes)
            return new(Outcome.FileIsTooBig);
        using Stream? package = file?.OpenReadStream();
        (Outcome outcome, int map) = await publisher.Publish(package?.ReadAtMost((int)GameCommon.MaxMapSizeBytes).ToArray() ?? [], User.GetPlayerId(), GameCommon.MapPublishCapPerDay, cancellationToken);
        return new(outcome) { MapMetadata = catalogue.Get([map], Viewer.From(Request, folder.Settings)).FirstOrDefault() };
    }
}
