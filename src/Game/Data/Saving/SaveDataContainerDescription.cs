namespace Mirevale.Data.Saving;

/// <summary>Describes a save file.</summary>
public class SaveDataContainerDescription
{
    public string Id;   // also names the folder with the default values
    public string ModelTypeName;
    public string ControllerTypeName;
    public List<string> Path;   // relative to the player's folder; the last one is the file name
}
