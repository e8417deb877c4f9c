namespace Tolvar.Shared;

public class DownloadMapResponse(DownloadMapResponse.Outcome type) : ApiResponseEnum<DownloadMapResponse.Outcome>(type)
{
    /// <summary>The URL of the package.</summary>
    public string? PresignedURL;

    /// <summary>Whether the player owns the map from now on.</summary>
    public bool SetAsOwned;

    public enum Outcome { Success = 0, MapIsNotOwned = 1, MapIsNotFound = 2 }
}
