namespace Mirevale.Online;

public class RoleInfo : DataAsset
{
    public RoleType Type;
    public Color DisplayNameColor;
    public Sprite? Icon;
}
