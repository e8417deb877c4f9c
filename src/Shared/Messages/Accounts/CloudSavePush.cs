namespace Tolvar.Shared;

/// <summary>Asks where to put a save.</summary>
public class CloudSavePushRequest : ApiRequestBase
{
    /// <summary>The time of the save that this one goes on from; null if there was none.</summary>
    public DateTime? BuildsOn;

    /// <summary>The player leaves: it can't wait.</summary>
    public bool IsLast;
}

public class CloudSavePushResponse(CloudSavePushResponse.Outcome type) : ApiResponseEnum<CloudSavePushResponse.Outcome>(type)
{
    public string? PresignUploadUrl;

    /// <summary>By which the server will know it, once it has come.</summary>
    public DateTime? SaveTime;

    public enum Outcome
    {
        Success = 0,
        Cooldown = 1,
        PlayerIsNotFound = 2,
        Unauthorized = 3,

        /// <summary>Another one has come since.</summary>
        Outdated = 4,
    }
}
