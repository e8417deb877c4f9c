using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;
using static Tolvar.Shared.PublishMapResponse;

namespace Mirevale.Server.Maps;

[ApiController]
public class PublishController(Publisher publisher, Catalogue catalogue, ServerFolder folder) : ControllerBase
{
    /// <summary>A package that is somewhat too large gets an answer.</summary>
    const long MostBytes = 8 * GameCommon.MaxMapSizeBytes;

    [Needs(PermissionType.Map_Publish), RequestSizeLimit(MostBytes), HttpPost(ApiPaths.MapsPublish)]
    public async Task<PublishMapResponse> Publish(IFormFile? file, CancellationToken end)
    {
        if (file?.Length > GameCommon.MaxMapSizeBytes)
            return new(Outcome.FileIsTooBig);
        using Stream? package = file?.OpenReadStream();
        (Outcome outcome, int map) = await publisher.Publish(package?.ReadAtMost((int)GameCommon.MaxMapSizeBytes).ToArray() ?? [], User.Player(), GameCommon.MapPublishCapPerDay, end);
        return new(outcome) { MapMetadata = catalogue.Get([map], Asker.Of(Request, folder.Settings)).FirstOrDefault() };
    }
}
