namespace Mirevale.Data.Records;

/// <summary>The maps and outfits players have made.</summary>
public class ContentData : SaveData
{
    public List<string> MapPaths = [];   // IDs of the player's own maps, which are also their folder names
    public List<Guid> MapsWon = [];   // file IDs of other players' maps that this player has beaten
    public List<string> SkinPaths = [];
}
