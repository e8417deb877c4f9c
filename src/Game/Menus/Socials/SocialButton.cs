namespace Mirevale.Menus.Socials;

/// <summary>A link to one of the game's websites.</summary>
public class SocialButton
{
    public string? Id;
    public string? URL;

    /// <summary>A path for <see cref="Data.Look.MAssets.GetSprite(string)"/>, e.g. "SocialIcons/chat".</summary>
    public string? SpritePath;

    /// <summary>Whether the link is complete and leads to a website. Other links aren't shown.</summary>
    public virtual bool IsUsable => App.IsWebAddress(URL) && SpritePath != null;
}
