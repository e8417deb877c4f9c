namespace Mirevale.Data.Saving;

/// <summary>Names the classes that the save system makes by itself.</summary>
public class GameRegistry : DataAsset
{
    public string[] TypeNames = [];
}
