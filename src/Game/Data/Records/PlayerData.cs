using Mirevale.Stick.Skins;

namespace Mirevale.Data.Records;

public class PlayerData : SaveData
{
    public SkinData EquipedSkin = new();

    /// <summary>One of the player's own outfits.</summary>
    public string? SelectedCustomSkinId;

    /// <summary>As the backend last described him.</summary>
    public PlayerModel? LatestModel;

    /// <summary>What he has changed of his profile, until the backend has it.</summary>
    public ProfileModel? UnsentProfile;

    /// <summary>The last player that signed in, to notice another one.</summary>
    public int LastOnlineId;

    /// <summary>By which only this computer knows him again, also if his account was lost with the host's folder, and he signs up anew.</summary>
    public string? Person;

    /// <summary>To the backend he is who the other one was.</summary>
    public void TakeAccountOf(PlayerData other) => (LatestModel, UnsentProfile, LastOnlineId, Person) = (other.LatestModel, other.UnsentProfile, other.LastOnlineId, other.Person);

    /// <summary>Numbers of players count from one on each server, so the moment in which he signed up tells the rest.</summary>
    public bool IsSameAs(PlayerData other) => Person != null && Person == other.Person
        || LatestModel is { Id: > PlayerModel.GuestId } player && other.LatestModel is { } known && (player.Id, player.CreatedAt) == (known.Id, known.CreatedAt);
}
