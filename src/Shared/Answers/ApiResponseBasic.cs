using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>A response that says whether the request succeeded.</summary>
public class ApiResponseBasic : ApiResponseBase
{
    public string Message = "";
    public GameError Error;

    public ApiResponseBasic()
    {
    }

    public ApiResponseBasic(GameError error, string? message)
    {
        Error = error;
        Message = message ?? "";
    }

    [JsonIgnore]
    public bool IsSuccess => Error == GameError.None;
}
