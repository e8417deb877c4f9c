namespace Tolvar.Shared;

/// <summary>Never sent.</summary>
public class RemoveMapRequest : ApiRequestBase
{
    public int MapId;
    public string Message = "";
}

public class RemoveMapResponse : ApiResponseBase
{
    public string? Message;
}
