namespace Tolvar.Shared;

public class NewsRequestPayload
{
    public string? language;
}
