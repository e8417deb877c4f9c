namespace Tolvar.Shared;

public class AuthRequest_Guest : AuthRequest
{
    public override string ProviderId => AuthProviders.Guest;
}

public class AuthResponse_Guest(AuthResponse_Guest.Outcome type) : AuthResponse<AuthResponse_Guest.Outcome>(type)
{
    public enum Outcome { Success = 0 }
}
