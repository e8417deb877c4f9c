namespace Tolvar.Shared;

/// <summary>A message from the server, shown in the inbox.</summary>
public class ServerMessageDto
{
    public long MessageId;
    public string? Body;
    public string? Title;
    public DateTime CreatedAt;
    public bool IsRead;
    public string? Topic;
}
