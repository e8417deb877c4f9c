namespace Engine;

/// <summary>An HTTP or HTTPS request.</summary>
public sealed class WebRequest
{
    public string Method = "GET";
    public required string Address;
    public Dictionary<string, string> Headers = [];

    /// <summary>The bytes to send, unless <see cref="File"/> is set.</summary>
    public byte[]? Body;

    /// <summary>The absolute path of the file to send.</summary>
    public string? File;

    /// <summary>The timeout for the whole request in seconds, or null for none.</summary>
    public double? TimeoutSeconds = 5;

    /// <summary>The maximum size of the response. Longer ones are rejected.</summary>
    public long MaxBytes = 16 << 20;

    /// <summary>Cancels the request, which then isn't logged.</summary>
    public CancellationToken Cancel;

    /// <summary>Whether to leave the request out of the log.</summary>
    public bool IsQuiet;

    /// <summary>Called every frame with the number of bytes received so far and the total, which is 0 if unknown.</summary>
    public Action<long, long>? Progress;
}
