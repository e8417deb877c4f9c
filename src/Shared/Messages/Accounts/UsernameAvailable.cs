namespace Tolvar.Shared;

public class UsernameAvailableRequest : ApiRequestBase
{
    public string? Username;
}

public class UsernameAvailableResponse(UsernameAvailableResponse.Outcome type) : ApiResponseEnum<UsernameAvailableResponse.Outcome>(type)
{
    public string? Username;

    public enum Outcome { Available = 0, IsAlreadyTaken = 1 }
}
