namespace Engine;

/// <summary>A request, by http or https.</summary>
public sealed class WebCall
{
    public string Method = "GET";
    public required string Address;
    public Dictionary<string, string> Headers = [];

    /// <summary>What is sent along: these bytes, or the file of this whole path.</summary>
    public byte[]? Body;
    public string? File;

    /// <summary>For the whole exchange; null for as long as it takes.</summary>
    public double? Seconds = 5;

    /// <summary>A longer answer is refused.</summary>
    public long MaxBytes = 16 << 20;

    /// <summary>Ends it at once, without a line in the log.</summary>
    public CancellationToken Cancel;

    /// <summary>Leaves no line in the log.</summary>
    public bool IsQuiet;

    /// <summary>Told each frame how many bytes of the answer have come, and of how many: 0 while that isn't known.</summary>
    public Action<long, long>? Progress;
}
