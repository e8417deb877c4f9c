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

    /// <summary>To the backend he is who the other one was.</summary>
    public void TakeAccountOf(PlayerData other) => (LatestModel, UnsentProfile, LastOnlineId) = (other.LatestModel, other.UnsentProfile, other.LastOnlineId);
}
