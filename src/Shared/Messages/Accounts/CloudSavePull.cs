namespace Tolvar.Shared;

/// <summary>Requests a URL for downloading the save.</summary>
public class CloudSavePullRequest : ApiRequestBase;

public class CloudSavePullResponse(CloudSavePullResponse.Outcome type) : ApiResponseEnum<CloudSavePullResponse.Outcome>(type)
{
    public string? PresignedDownloadUrl;

    public DateTime? SaveTime;   // UTC

    public enum Outcome { Success = 0, PlayerIsNotFound = 1, CloudSaveDoesNotExist = 2 }
}
