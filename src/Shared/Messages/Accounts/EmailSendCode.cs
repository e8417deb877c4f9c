namespace Tolvar.Shared;

/// <summary>Requests an email with a sign-in code.</summary>
public class EmailSendCodeRequest : ApiRequestBase
{
    public string? Email;
    public string? Language;

    /// <summary>Identifies the device. Devices that have signed in before have their own limit for codes, so strangers can't use it up.</summary>
    public string? DeviceSecret;
}

public class EmailSendCodeResponse(EmailSendCodeResponse.Outcome type) : AuthResponse<EmailSendCodeResponse.Outcome>(type)
{
    public enum Outcome { SuccessWaitForVerify = 0, InvalidEmailFormat = 1, FailedToSendEmail = 2, TooManyCodesSentTryLater = 3 }
}
