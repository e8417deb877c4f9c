namespace Engine;

/// <summary>An HTTP or HTTPS request.</summary>
public sealed class WebCall
{
    public string Method = "GET";
    public required string Address;
    public Dictionary<string, string> Headers = [];

    /// <summary>The data to send: either these bytes or the file at this absolute path.</summary>
    public byte[]? Body;
    public string? File;

    /// <summary>The timeout for the whole request, or null for none.</summary>
    public double? Seconds = 5;

    /// <summary>Longer responses are rejected.</summary>
    public long MaxBytes = 16 << 20;

    /// <summary>Aborts the request without logging it.</summary>
    public CancellationToken Cancel;

    /// <summary>Whether to keep the request out of the log.</summary>
    public bool IsQuiet;

    /// <summary>Called every frame with the number of bytes received so far and the total, which is 0 if unknown.</summary>
    public Action<long, long>? Progress;
}
