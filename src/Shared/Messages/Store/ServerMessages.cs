namespace Tolvar.Shared;

public class FetchServerMessagesResponse : ApiResponseBase
{
    public List<ServerMessageDto>? Messages;
}

public class ReadServerMessageRequest : ApiRequestBase
{
    public long MessageId;
}

public class ReadServerMessageResponse : ApiResponseBase;
