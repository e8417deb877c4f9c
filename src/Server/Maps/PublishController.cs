using Microsoft.AspNetCore.Http.Extensions;
using Microsoft.AspNetCore.Mvc;
using Microsoft.AspNetCore.RateLimiting;
using Microsoft.AspNetCore.WebUtilities;
using Mirevale.Server.Core;
using static Tolvar.Shared.PublishMapResponse;

namespace Mirevale.Server.Maps;

[ApiController]
public class PublishController(Publisher publisher, MapCatalogue catalogue, ServerFolder folder) : ControllerBase
{
    /// <summary>Well above the limit for maps, so players whose map is slightly too large still receive a proper error message.</summary>
    const long MaxBytes = 8 * GameCommon.MaxMapSizeBytes;

    const int MaxBytesInMemory = 1 << 16;   // larger uploads are on disk until they are complete

    [RequirePermission(PermissionType.Map_Publish), RequestSizeLimit(MaxBytes), EnableRateLimiting(RateLimits.Publishing), HttpPost(ApiPaths.MapsPublish)]
    public async Task<PublishMapResponse> Publish(CancellationToken cancellationToken)
    {
        (Outcome outcome, int map) = await publisher.Publish(await ReadPackage(cancellationToken), User.GetPlayerId(), GameCommon.MapPublishCapPerDay, cancellationToken);
        return new(outcome) { MapMetadata = catalogue.Get([map], Viewer.From(Request, folder.Settings)).FirstOrDefault() };
    }

    /// <summary>Reads the package from the form's first field. For an <see cref="IFormFile"/>, ASP.NET would also keep any text fields in memory.</summary>
    async Task<byte[]> ReadPackage(CancellationToken cancellationToken)
    {
        MultipartSection? field;
        try
        {
            field = await new MultipartReader(Request.GetMultipartBoundary(), Request.Body).ReadNextSectionAsync(cancellationToken);
        }
        catch (Exception e) when (e is not BadHttpRequestException)
        {
            throw new BadHttpRequestException("The form can't be read.", e);
        }
        using var package = new FileBufferingReadStream(field?.Body ?? Stream.Null, MaxBytesInMemory);
        await package.DrainAsync(cancellationToken);   // outside the try block, so a full disk is logged
        package.Position = 0;
        return new BinaryReader(package).ReadBytes((int)GameCommon.MaxMapSizeBytes + 1);
    }
}
