using System.Buffers.Binary;
using System.Text;

namespace Mirevale.Unused.Storage;

/// <summary>Reads and writes little-endian numbers, and byte arrays and UTF-8 strings prefixed with their length. Reading past the end throws an exception.</summary>
public static class StreamExt
{
    public static void WriteInt32(this Stream stream, int value)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, value);
        stream.Write(bytes);
    }

    public static int ReadInt32(this Stream stream)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        stream.ReadExactly(bytes);
        return BinaryPrimitives.ReadInt32LittleEndian(bytes);
    }

    public static byte ReadByteSafe(this Stream stream)
    {
        int value = stream.ReadByte();
        return value >= 0 ? (byte)value : throw new EndOfStreamException($"Read TagByte exception! Data '{value}' is out of range");
    }

    public static void WriteByteArray(this Stream stream, byte[] bytes)
    {
        stream.WriteInt32(bytes.Length);
        stream.Write(bytes);
    }

    public static byte[] ReadByteArray(this Stream stream)
    {
        byte[] bytes = new byte[stream.ReadInt32()];
        stream.ReadExactly(bytes);
        return bytes;
    }

    public static void WriteString(this Stream stream, string text) => stream.WriteByteArray(Encoding.UTF8.GetBytes(text));

    public static string ReadString(this Stream stream) => Encoding.UTF8.GetString(stream.ReadByteArray());

    public static void SkipByteArray(this Stream stream) => stream.Seek(stream.ReadInt32(), SeekOrigin.Current);

    public static void SkipStringUnicode(this Stream stream) => stream.SkipByteArray();
}
