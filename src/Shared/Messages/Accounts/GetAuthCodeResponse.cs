namespace Tolvar.Shared;

/// <summary>A one-time code that works in place of the admin key.</summary>
public class GetAuthCodeResponse : ApiResponseBase
{
    public string? Code;

    /// <summary>The reason if no code was created.</summary>
    public string? Message;
}
