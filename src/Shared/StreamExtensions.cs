namespace Tolvar.Shared;

public static class StreamExtensions
{
    /// <summary>Reads the rest of the stream, or throws if it exceeds the limit. Needed because compressed data can unpack to a thousand times its size.</summary>
    public static MemoryStream ReadAtMost(this Stream stream, int maxBytes)
    {
        var contents = new MemoryStream();
        byte[] buffer = new byte[64 * 1024];
        for (int count; (count = stream.Read(buffer)) > 0;)
        {
            contents.Write(buffer, 0, count);
            if (contents.Length > maxBytes)
                throw new InvalidDataException($"The data unpacks to over {maxBytes} bytes.");
        }
        contents.Position = 0;
        return contents;
    }
}
