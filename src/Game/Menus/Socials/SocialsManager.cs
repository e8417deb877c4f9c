namespace Mirevale.Menus.Socials;

[NotBuilt]
public class SocialsManager : Component
{
    public static SocialsManager Inst;

    public void Init() => Inst = this;
}
