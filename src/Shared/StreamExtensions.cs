namespace Tolvar.Shared;

public static class StreamExtensions
{
    /// <summary>Reads the rest of the stream, or throws if it exceeds the limit. Compressed data can unpack to a thousand times its size.</summary>
    public static MemoryStream ReadAtMost(this Stream stream, int maxBytes)
    {
        var read = new MemoryStream();
        byte[] part = new byte[64 * 1024];
        for (int count; (count = stream.Read(part)) > 0;)
        {
            read.Write(part, 0, count);
            if (read.Length > maxBytes)
                throw new InvalidDataException($"The data unpacks to over {maxBytes} bytes.");
        }
        read.Position = 0;
        return read;
    }
}
