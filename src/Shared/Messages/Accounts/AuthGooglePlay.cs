namespace Tolvar.Shared;

public class AuthRequest_GooglePlay : AuthRequest
{
    public override string ProviderId => AuthProviders.GooglePlay;

    public string? ServerAuthCode;
}

public class AuthResponse_GooglePlay(AuthResponse_GooglePlay.Outcome type) : AuthResponse<AuthResponse_GooglePlay.Outcome>(type)
{
    public enum Outcome { Success = 0, Failed = 1 }
}
