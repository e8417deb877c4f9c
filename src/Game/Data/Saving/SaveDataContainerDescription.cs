namespace Mirevale.Data.Saving;

/// <summary>One entry of the packaged list of containers.</summary>
public class SaveDataContainerDescription
{
    /// <summary>Names the default values.</summary>
    public string Id;
    public string ModelTypeName;
    public string ControllerTypeName;

    /// <summary>Folders below the player's folder, and last the file.</summary>
    public List<string> Path;
}
