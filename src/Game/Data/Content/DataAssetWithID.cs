namespace Mirevale.Data.Content;

/// <summary>Data with an ID that stays the same when its file is renamed.</summary>
public abstract class DataAssetWithID : DataAsset
{
    static readonly Dictionary<string, DataAssetWithID> StringToObject = [];

    /// <summary>Identifies the data. An ID that is missing or already in use, e.g. in a copied file, is replaced with a new one.</summary>
    public string InternalID { get; set; } = "";

    [AtStart]
    internal static void UnregisterAll() => StringToObject.Clear();

    protected override void OnLoaded()
    {
        if (InternalID == "" || !StringToObject.TryAdd(InternalID, this))
            StringToObject.Add(InternalID = Guid.NewGuid().ToString(), this);
    }
}
