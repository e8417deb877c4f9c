namespace Tolvar.Shared;

public class SetUsernameRequest : ApiRequestBase
{
    public string? Username;
}

/// <summary>Without an error the name is set.</summary>
public class SetUsernameResponse(GameError error) : ApiResponseBasic(error, null);
