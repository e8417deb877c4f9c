namespace Mirevale.Ui.Text;

/// <summary>The pictures that can stand in a line of text.</summary>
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
