namespace Mirevale.Online;

public class RoleInfo : DataAsset
{
    public RoleType Type;
    public Color DisplayNameColor;
    public Sprite? Icon;

    /// <summary>Formats a player's name in the colour of their role. Escapes any rich text tags in the name.</summary>
    /// <param name="addRolePostfix">Whether to add the name of the role, e.g. for moderators.</param>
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
