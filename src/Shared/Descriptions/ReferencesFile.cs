namespace Tolvar.Shared;

/// <summary>The path of a file with a shared list, and how to load it.</summary>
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
