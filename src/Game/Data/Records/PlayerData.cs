using Mirevale.Stick.Skins;

namespace Mirevale.Data.Records;

public class PlayerData : SaveData
{
    public SkinData EquipedSkin = new();
    public string? SelectedCustomSkinId;   // one of the player's own outfits
    public PlayerModel? LatestModel;   // as last received from the server
    public ProfileModel? UnsentProfile;   // changes the server hasn't received yet
    public int LastOnlineId;   // the last player who signed in, to notice if someone else does

    /// <summary>Lets this computer recognize the player, even if the server has lost their account and they have to create a new one.</summary>
    public string? Person;

    public void CopyAccountFrom(PlayerData other) => (LatestModel, UnsentProfile, LastOnlineId, Person) = (other.LatestModel, other.UnsentProfile, other.LastOnlineId, other.Person);

    /// <summary>Returns whether both are the same player. Every server counts its players from 1, so it isn't enough to compare their IDs.</summary>
    public bool IsSamePlayerAs(PlayerData other) => Person != null && Person == other.Person
        || LatestModel is { Id: > PlayerModel.GuestId } player && other.LatestModel is { } known && (player.Id, player.CreatedAt) == (known.Id, known.CreatedAt);
}
