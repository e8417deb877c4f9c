namespace Tolvar.Shared;

/// <summary>Signs in with the code from a letter.</summary>
public class AuthRequest_Email : AuthRequest
{
    public override string ProviderId => AuthProviders.Email;

    public string? Email;
    public string? Otp;

    /// <summary>The same with which he has asked for the code.</summary>
    public string? DeviceSecret;
}

public class AuthResponse_Email(AuthResponse_Email.Outcome type) : AuthResponse<AuthResponse_Email.Outcome>(type)
{
    public enum Outcome { Success = 0, InvalidEmailFormat = 1, NoValidOtpFound = 2, InvalidOtp = 3 }
}
