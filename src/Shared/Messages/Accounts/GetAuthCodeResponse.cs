namespace Tolvar.Shared;

/// <summary>A code that replaces the admin key once.</summary>
public class GetAuthCodeResponse : ApiResponseBase
{
    public string? Code;

    /// <summary>The reason if there is no code.</summary>
    public string? Message;
}
