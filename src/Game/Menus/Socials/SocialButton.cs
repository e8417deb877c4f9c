namespace Mirevale.Menus.Socials;

/// <summary>One of the game's pages in the web.</summary>
public class SocialButton
{
    public string? Id;
    public string? URL;

    /// <summary>As <see cref="Data.Look.MAssets.GetSprite(string)"/> knows it: "SocialIcons/chat".</summary>
    public string? SpritePath;

    /// <summary>A mistaken one is left out.</summary>
    public virtual bool IsUsable => App.IsWebAddress(URL) && SpritePath != null;
}
