namespace Tolvar.Shared;

/// <summary>Asks for the news.</summary>
public class NewsRequestPayload
{
    public string? language;
}
