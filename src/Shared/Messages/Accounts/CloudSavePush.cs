namespace Tolvar.Shared;

/// <summary>Asks where to put a save.</summary>
public class CloudSavePushRequest : ApiRequestBase;

public class CloudSavePushResponse(CloudSavePushResponse.Outcome type) : ApiResponseEnum<CloudSavePushResponse.Outcome>(type)
{
    public string? PresignUploadUrl;

    public enum Outcome { Success = 0, Cooldown = 1, PlayerIsNotFound = 2, Unauthorized = 3 }
}
