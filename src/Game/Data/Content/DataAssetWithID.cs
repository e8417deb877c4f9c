namespace Mirevale.Data.Content;

/// <summary>A data asset that keeps its id when its file gets another name.</summary>
public abstract class DataAssetWithID : DataAsset
{
    static readonly Dictionary<string, DataAssetWithID> StringToObject = [];

    /// <summary>A copied file that still has the id of its original gets a new one, and so does a file without any.</summary>
    public string InternalID { get; set; } = "";

    [AtStart]
    internal static void ForgetAll() => StringToObject.Clear();

    protected override void OnLoaded()
    {
        if (InternalID == "" || !StringToObject.TryAdd(InternalID, this))
            StringToObject.Add(InternalID = Guid.NewGuid().ToString(), this);
    }
}
