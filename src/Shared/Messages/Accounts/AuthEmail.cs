namespace Tolvar.Shared;

/// <summary>Signs in with a code sent by email.</summary>
public class AuthRequest_Email : AuthRequest
{
    public override string ProviderId => AuthProviders.Email;

    public string? Email;
    public string? Otp;

    /// <summary>The same secret as in <see cref="EmailSendCodeRequest"/>.</summary>
    public string? DeviceSecret;
}

public class AuthResponse_Email(AuthResponse_Email.Outcome type) : AuthResponse<AuthResponse_Email.Outcome>(type)
{
    public enum Outcome { Success = 0, InvalidEmailFormat = 1, NoValidOtpFound = 2, InvalidOtp = 3 }
}
