namespace Mirevale.Online;

public class RoleInfo : DataAsset
{
    public RoleType Type;
    public Color DisplayNameColor;
    public Sprite? Icon;

    public string FormatUsername(string username, bool useRolePostfix) => RichText.Escape(username);
}
