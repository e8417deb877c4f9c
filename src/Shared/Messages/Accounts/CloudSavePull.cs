namespace Tolvar.Shared;

/// <summary>Asks where the save lies.</summary>
public class CloudSavePullRequest : ApiRequestBase;

public class CloudSavePullResponse(CloudSavePullResponse.Outcome type) : ApiResponseEnum<CloudSavePullResponse.Outcome>(type)
{
    public string? PresignedDownloadUrl;

    /// <summary>When it was saved, in UTC.</summary>
    public DateTime? SaveTime;

    public enum Outcome { Success = 0, PlayerIsNotFound = 1, CloudSaveDoesNotExist = 2 }
}
