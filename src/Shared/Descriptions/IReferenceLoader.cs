namespace Tolvar.Shared;

/// <summary>Knows where the reference files lie.</summary>
public interface IReferenceLoader
{
    Task<string> LoadFile(string path);
}
