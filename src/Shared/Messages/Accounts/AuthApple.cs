namespace Tolvar.Shared;

public class AuthRequest_Apple : AuthRequest
{
    public override string ProviderId => AuthProviders.Apple;

    public string? IdentityToken;
}

public class AuthResponse_Apple(AuthResponse_Apple.Outcome type) : AuthResponse<AuthResponse_Apple.Outcome>(type)
{
    public enum Outcome { Success = 0, Failed = 1 }
}
