using System.IO.Hashing;

namespace Tolvar.Shared;

/// <summary>Computes the checksum used by zip files.</summary>
public static class CRC32
{
    public static uint ComputeChecksum(byte[] bytes) => Crc32.HashToUInt32(bytes);

    /// <summary>Returns the file's checksum, or 0 if there is no such file.</summary>
    public static uint ComputeChecksumFromFile(string filePath) => File.Exists(filePath) ? ComputeChecksum(File.ReadAllBytes(filePath)) : 0;

    /// <summary>Computes the checksum from the stream's current position to its end.</summary>
    public static uint ComputeChecksumFromStream(Stream? stream)
    {
        if (stream == null)
        {
            Log.Error("Stream is null!");
            return 0;
        }
        var crc = new Crc32();
        crc.Append(stream);
        return crc.GetCurrentHashAsUInt32();
    }
}
