namespace Mirevale.Menus.Main;

/// <summary>Where the main menu has room for a button.</summary>
public enum MenuPlace
{
    Settings,
    Inventory,
    Missions,
    Inbox,
    Achievements,
    Leaderboard,
    Moderator,
    Socials,
    News,
    MapEditor,
}
