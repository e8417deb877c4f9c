namespace Mirevale.Data.Look;

/// <summary>Names a packaged asset, which is loaded when it is wanted.</summary>
public class AssetRef
{
    public string path = "";

    public bool IsEmpty => string.IsNullOrEmpty(path);
}
