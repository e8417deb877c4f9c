namespace Mirevale.Online.Profiles;

public class ProfileNameDrawArgs
{
    public string Postfix = "";   // added directly after the name
    public bool UseRolePostfix = true;   // adds the role's name, e.g. for moderators

    /// <summary>Whether to omit the colour of the player's role, which isn't legible on every background.</summary>
    public bool OmitsRoleColor;

    /// <summary>Returns text to show instead of the player's ID, or null to show the ID.</summary>
    public Func<PlayerModel, string?> GetHint = static _ => null;
}
