using System.Text;

namespace Engine;

/// <summary>What came back, whatever the status.</summary>
public sealed class WebAnswer
{
    /// <summary>0 if there was no connection, or if it took too long.</summary>
    public int Status { get; init; }
    public byte[] Bytes { get; init; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>Their names count without regard to case.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>Why the status is 0, or what it means; empty if all is well.</summary>
    public string Error { get; init; } = "";

    public bool IsTimeout { get; init; }
    public bool IsSuccess => Status is > 0 and < 400;
}
