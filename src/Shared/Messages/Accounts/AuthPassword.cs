namespace Tolvar.Shared;

public class AuthRequest_Password : AuthRequest
{
    public override string ProviderId => AuthProviders.Password;

    public string? Username;
    public string? Password;

    /// <summary>Whether to create a new account. Otherwise, the account must already exist.</summary>
    public bool IsRegister;
}

public class AuthResponse_Password(AuthResponse_Password.Outcome type) : AuthResponse<AuthResponse_Password.Outcome>(type)
{
    public enum Outcome
    {
        Success = 0,
        InvalidUsernameFormat = 1,
        InvalidPasswordFormat = 2,
        WrongPassword = 3,
        UsernameIsAlreadyTaken = 4,
        PlayerNotFound = 5,
    }
}

/// <summary>Never sent: registering is part of <see cref="AuthRequest_Password"/>.</summary>
public class RegisterWithPasswordRequest : ApiRequestBase
{
    public string? Username;
    public string? Password;
}
