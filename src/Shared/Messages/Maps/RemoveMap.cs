namespace Tolvar.Shared;

/// <summary>Part of the protocol, but never sent by the game.</summary>
public class RemoveMapRequest : ApiRequestBase
{
    public int MapId;
    public string Message = "";
}

public class RemoveMapResponse : ApiResponseBase
{
    public string? Message;
}
