namespace Tolvar.Shared;

public class DownloadMapResponse(DownloadMapResponse.Outcome type) : ApiResponseEnum<DownloadMapResponse.Outcome>(type)
{
    /// <summary>Where the package lies.</summary>
    public string? PresignedURL;

    /// <summary>From now on the map belongs to the player.</summary>
    public bool SetAsOwned;

    public enum Outcome { Success = 0, MapIsNotOwned = 1, MapIsNotFound = 2 }
}
