namespace Tolvar.Shared;

/// <summary>Names a reference file, and says where it lies.</summary>
public class ReferencesFile
{
    public string Path = "";
    public LoadStrategy LoadType;

    public enum LoadStrategy
    {
        Undefined = -1,
        File = 0,
        URL = 1,
    }
}
