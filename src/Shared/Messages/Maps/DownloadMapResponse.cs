namespace Tolvar.Shared;

public class DownloadMapResponse(DownloadMapResponse.Outcome type) : ApiResponseEnum<DownloadMapResponse.Outcome>(type)
{
    /// <summary>The package's URL.</summary>
    public string? PresignedURL;

    /// <summary>Whether the player now owns the map.</summary>
    public bool SetAsOwned;

    public enum Outcome { Success = 0, MapIsNotOwned = 1, MapIsNotFound = 2 }
}
