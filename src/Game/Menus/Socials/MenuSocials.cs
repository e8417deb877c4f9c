using Mirevale.Data.AssetRefs;

namespace Mirevale.Menus.Socials;

/// <summary>The main menu's links to the game's websites.</summary>
public class MenuSocials : Component
{
    public const int MinWins = 5;   // the links appear after this many wins
    const float Size = 44;

    public void Init()
    {
        foreach (SocialButton link in Game.Config<SocialsRemoteConfig>().MenuButtons.Where(static link => link.IsUsable))
        {
            MButton button = UiKit.IconButton("world", Size);
            button.Icon!.Sprite = MAssets.GetSprite(link.SpritePath!);
            button.OnClickEvent += () => Open(link);
            Object.Add(button.Object);
        }
    }

    static void Open(SocialButton link)
    {
        Game.GameEvents.OnButtonClick("socials:" + link.Id);
        Game.OpenURL(link.URL!);
    }
}
