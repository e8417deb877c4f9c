namespace Tolvar.Shared;

/// <summary>A code that stands in for the administrator's key.</summary>
public class GetAuthCodeResponse : ApiResponseBase
{
    public string? Code;

    /// <summary>Why there is none.</summary>
    public string? Message;
}
