namespace Tolvar.Shared;

/// <summary>Requests an email with a sign-in code.</summary>
public class EmailSendCodeRequest : ApiRequestBase
{
    public string? Email;
    public string? Language;

    /// <summary>Identifies the device. Each device that has signed in before has its own limit for codes, so strangers can't use up the player's codes.</summary>
    public string? DeviceSecret;
}

public class EmailSendCodeResponse(EmailSendCodeResponse.Outcome type) : AuthResponse<EmailSendCodeResponse.Outcome>(type)
{
    public enum Outcome { SuccessWaitForVerify = 0, InvalidEmailFormat = 1, FailedToSendEmail = 2, TooManyCodesSentTryLater = 3 }
}
