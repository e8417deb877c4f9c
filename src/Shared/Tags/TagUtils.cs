using System.IO.Compression;

namespace Tolvar.Shared;

/// <summary>Converts tag trees to and from bytes.</summary>
public static class TagUtils
{
    public const string NBT_STREAM_PREFIX = "nbt";

    const byte CompressedMarker = 1;
    const int MaxUnpackedBytes = 64 * 1024 * 1024;

    public static byte[] ToBytes(TagCompound compound, bool compress)
    {
        try
        {
            var bytes = new MemoryStream();
            bytes.WriteByte(compress ? CompressedMarker : (byte)0);
            using (Stream body = compress ? new GZipStream(bytes, CompressionLevel.Optimal, leaveOpen: true) : bytes)
            using (var writer = new BinaryWriter(body))
            {
                writer.Write(NBT_STREAM_PREFIX);
                writer.Write((byte)compound.Type);
                compound.Write(writer);
            }
            return bytes.ToArray();
        }
        catch (Exception failure)
        {
            Log.Error($"TagCompound to bytes error!\n{failure}");
            throw;
        }
    }

    public static TagCompound FromBytes(byte[]? bytes)
    {
        var compound = new TagCompound();
        PopulateFromBytes(compound, bytes);
        return compound;
    }

    /// <summary>Replaces the compound's content with the data. Returns false if the data is empty.</summary>
    public static bool PopulateFromBytes(TagCompound compound, byte[]? bytes) => PopulateFromBytes(compound, bytes, out _);

    /// <param name="isComplete">Whether all the data could be read.</param>
    public static bool PopulateFromBytes(TagCompound compound, byte[]? bytes, out bool isComplete)
    {
        isComplete = true;
        if (bytes is not { Length: > 0 })
            return false;

        var body = new MemoryStream(bytes, 1, bytes.Length - 1);
        using var reader = new TagReader(bytes[0] == CompressedMarker ? Unpack(body) : body);
        Read(reader, compound);
        isComplete = reader.IsComplete;
        return true;
    }

    /// <summary>Reads the root compound. If the root has another type, leaves <paramref name="compound"/> unchanged.</summary>
    public static void Read(TagReader reader, TagCompound compound)
    {
        reader.ReadString();
        if ((TagType)reader.ReadByte() == TagType.Compound)
            compound.Read(reader);
    }

    static MemoryStream Unpack(Stream packed)
    {
        using var gzip = new GZipStream(packed, CompressionMode.Decompress);
        return gzip.ReadAtMost(MaxUnpackedBytes);
    }
}
