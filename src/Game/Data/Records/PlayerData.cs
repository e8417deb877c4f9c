using Mirevale.Stick.Skins;

namespace Mirevale.Data.Records;

public class PlayerData : SaveData
{
    public SkinData EquipedSkin = new();
    public string? SelectedCustomSkinId;   // ID of one of the player's own outfits
    public PlayerModel? LatestModel;   // as last received from the server
    public ProfileModel? UnsentProfile;   // changes not yet sent to the server
    public int LastOnlineId;   // ID of the last player who signed in; if it changes, someone else is playing

    /// <summary>Identifies the player on this computer, even if the server loses their account and they have to create a new one.</summary>
    public string? Person;

    public void CopyAccountFrom(PlayerData other) => (LatestModel, UnsentProfile, LastOnlineId, Person) = (other.LatestModel, other.UnsentProfile, other.LastOnlineId, other.Person);

    /// <summary>Returns whether both belong to the same player. IDs alone aren't enough, because every server numbers its players from 1.</summary>
    public bool IsSamePlayerAs(PlayerData other) => Person != null && Person == other.Person
        || LatestModel is { Id: > PlayerModel.GuestId } player && other.LatestModel is { } otherPlayer && (player.Id, player.CreatedAt) == (otherPlayer.Id, otherPlayer.CreatedAt);
}
