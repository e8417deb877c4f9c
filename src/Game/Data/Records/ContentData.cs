namespace Mirevale.Data.Records;

/// <summary>Everything to do with maps and outfits made by players.</summary>
public class ContentData : SaveData
{
    public List<string> MapPaths = [];   // the IDs of the player's own maps, which are also their folder names
    public List<Guid> MapsWon = [];   // file IDs of other players' maps the player has beaten

    public List<string> SkinPaths = [];
}
