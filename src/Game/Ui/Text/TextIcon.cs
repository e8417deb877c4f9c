namespace Mirevale.Ui.Text;

/// <summary>The icons that can appear in text.</summary>
public enum TextIcon
{
    None,
    Money,
    Gems,
    Ads,
    NoAds,
    Star,
    Heart,
    Timer,
    Comment,
    Play,
    Rating,
    Like,
    Coins,
    Kills,
    LevelWin,
    Duck,
    Downloads,
}
