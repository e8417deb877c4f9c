namespace Tolvar.Shared;

/// <summary>A message of the server, for the inbox.</summary>
public class ServerMessageDto
{
    public long MessageId;
    public string? Body;
    public string? Title;
    public DateTime CreatedAt;
    public bool IsRead;
    public string? Topic;
}
