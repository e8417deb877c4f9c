namespace Mirevale.Data.Saving;

/// <summary>Lists the classes the save system creates by name, such as migrations.</summary>
public class GameRegistry : DataAsset
{
    public string[] TypeNames = [];
}
