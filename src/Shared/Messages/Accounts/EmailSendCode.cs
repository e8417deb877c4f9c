namespace Tolvar.Shared;

/// <summary>Asks for a letter with a code.</summary>
public class EmailSendCodeRequest : ApiRequestBase
{
    public string? Email;
    public string? Language;

    /// <summary>Where somebody has signed in before, strangers can't use up his codes.</summary>
    public string? DeviceSecret;
}

public class EmailSendCodeResponse(EmailSendCodeResponse.Outcome type) : AuthResponse<EmailSendCodeResponse.Outcome>(type)
{
    public enum Outcome { SuccessWaitForVerify = 0, InvalidEmailFormat = 1, FailedToSendEmail = 2, TooManyCodesSentTryLater = 3 }
}
