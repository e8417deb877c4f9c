namespace Tolvar.Shared;

/// <summary>A binary file that belongs to a map, such as its icon.</summary>
public class BinaryData
{
    public byte[] Data = [];

    public event Action? OnDataChanged;

    public BinaryData Copy() => new() { Data = [.. Data] };

    public void SetDataWithCopying(byte[] other)
    {
        Data = [.. other];
        OnDataChanged?.Invoke();
    }

    public ReadOnlyMemory<byte> GetDataReadOnly() => Data;
}
