namespace Tolvar.Shared;

/// <summary>Submits a video about the game.</summary>
public class SubmitSocialRequest : ApiRequestBase
{
    public string? Url;
}

public class SubmitSocialResponse(SubmitSocialResponse.Outcome type) : ApiResponseEnum<SubmitSocialResponse.Outcome>(type)
{
    /// <summary>Unlike in most responses, Success isn't 0.</summary>
    public enum Outcome { UnknownError = 0, Success = 1, VideoAlreadySubmited = 2, IncorrectLink = 3 }
}
