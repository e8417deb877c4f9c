namespace Tolvar.Shared;

/// <summary>Hands in a video about the game.</summary>
public class SubmitSocialRequest : ApiRequestBase
{
    public string? Url;
}

public class SubmitSocialResponse(SubmitSocialResponse.Outcome type) : ApiResponseEnum<SubmitSocialResponse.Outcome>(type)
{
    /// <summary>Other answers begin with their success.</summary>
    public enum Outcome { UnknownError = 0, Success = 1, VideoAlreadySubmited = 2, IncorrectLink = 3 }
}
