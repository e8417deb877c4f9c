namespace Mirevale.Data.Saving;

/// <summary>Describes a save file.</summary>
public class SaveDataContainerDescription
{
    public string Id;   // also the name of the folder with its default values
    public string ModelTypeName;
    public string ControllerTypeName;
    public List<string> Path;   // folders and file name, relative to the player's folder
}
