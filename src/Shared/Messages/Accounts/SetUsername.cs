namespace Tolvar.Shared;

public class SetUsernameRequest : ApiRequestBase
{
    public string? Username;
}

public class SetUsernameResponse(GameError error) : ApiResponseBasic(error, null);
