namespace Tolvar.Shared;

/// <summary>Requests a URL for uploading a save.</summary>
public class CloudSavePushRequest : ApiRequestBase
{
    /// <summary>The time of the save this upload builds on, or null if there was none.</summary>
    public DateTime? BuildsOn;

    /// <summary>Whether no other upload will follow, e.g. because the game is about to exit, so this one can't wait for the cooldown.</summary>
    public bool IsLast;
}

public class CloudSavePushResponse(CloudSavePushResponse.Outcome type) : ApiResponseEnum<CloudSavePushResponse.Outcome>(type)
{
    public string? PresignUploadUrl;

    /// <summary>The time that will identify the save once it is uploaded.</summary>
    public DateTime? SaveTime;

    public enum Outcome
    {
        Success = 0,
        Cooldown = 1,
        PlayerIsNotFound = 2,
        Unauthorized = 3,

        /// <summary>Another save has been uploaded in the meantime.</summary>
        Outdated = 4,
    }
}
