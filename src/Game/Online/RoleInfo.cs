namespace Mirevale.Online;

public class RoleInfo : DataAsset
{
    public RoleType Type;
    public Color DisplayNameColor;
    public Sprite? Icon;

    /// <summary>In the role's colour. The name is a stranger's: what looks like a tag in it is shown as it stands.</summary>
    /// <param name="addRolePostfix">Who has more to say than a player is called by his role too.</param>
    public string FormatUsername(string displayName, bool addRolePostfix)
    {
        string name = RichText.Escape(displayName);
        if (addRolePostfix && Type is not (RoleType.Guest or RoleType.Player))
            name = MFormat.Localize("DisplayName.Role.Format", name, MFormat.Localize($"Role.Name.{Type}"));
        return name.Color(DisplayNameColor);
    }

    [GeneratedTextKeys("Role.Name.")]
    static IEnumerable<string> Roles => Enum.GetNames<RoleType>();
}
