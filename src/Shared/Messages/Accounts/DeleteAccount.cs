namespace Tolvar.Shared;

public class DeleteAccountRequest : ApiRequestBase;

public class DeleteAccountResponse(DeleteAccountResponse.Outcome type) : ApiResponseEnum<DeleteAccountResponse.Outcome>(type)
{
    /// <summary>Unlike in most responses, Success isn't 0.</summary>
    public enum Outcome { UnknownError = 0, Success = 1, PlayerNotFound = 2 }
}
