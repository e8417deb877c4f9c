using System.Text;

namespace Engine;

/// <summary>The response to a request, whatever its status.</summary>
public sealed class WebResponse
{
    /// <summary>The HTTP status code, or 0 if no complete response arrived.</summary>
    public int Status { get; init; }
    public byte[] Bytes { get; init; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>The headers. Their names are case-insensitive.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>A description of the error. Empty if the request succeeded.</summary>
    public string Error { get; init; } = "";

    public bool IsTimeout { get; init; }
    public bool IsSuccess => Status is > 0 and < 400;
}
