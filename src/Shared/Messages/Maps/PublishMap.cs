using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>Never sent: maps are uploaded as form data containing the package.</summary>
public class PublishMapRequest : ApiRequestBase
{
    public string? MapName;
    public string? Data;
    public PublishMapArgs? PublishData;
}

public class PublishMapResponse(PublishMapResponse.Outcome type) : ApiResponseEnum<PublishMapResponse.Outcome>(type)
{
    /// <summary>The published map.</summary>
    public MapDto? MapMetadata;

    public string? Error;

    [JsonIgnore]
    public bool Success => Type == Outcome.Success;

    public enum Outcome
    {
        Success = 0,
        UnknownError = 1,
        FailedToParseMapFile = 2,
        TooManyPublishMapRequests = 3,
        MetadataIsIncorrect = 4,
        FileIsEmpty = 5,
        FileIsTooBig = 6,
        NotEnoughPermissions = 7,
        FailedToUploadMediaFilesToCloud = 8,
        FailedToUploadToDatabase = 9,
        FailedToPatchMapFile = 10,
        FailedToUploadMapFileToCloud = 11,
        YouTubeLinkFailedToVerify = 12,
        MapWithThisIdAlreadyExists = 13,
    }
}
