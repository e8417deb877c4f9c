namespace Mirevale.Core.Keys;

/// <summary>What a key can stand for. Which key it is says content/Input/Keyboard.json, for the whole game.</summary>
public enum InputAction
{
    None = 0,
    Right = 1,
    Left = 2,
    Aim = 3,
    Shoot = 4,
    Stunt = 5,
    Screenshot = 6,

    /// <summary>Climbs, and stands up.</summary>
    Up = 7,

    /// <summary>Climbs down.</summary>
    Down = 8,

    /// <summary>These two steer as Left and Right do, and set the joints where the way depends on them.</summary>
    TurnLeft = 9,
    TurnRight = 10,

    /// <summary>Back to the checkpoint, or to the start.</summary>
    Retry = 11,

    /// <summary>Presses the yellow button, as Shoot does.</summary>
    Confirm = 12,

    /// <summary>Closes the frontmost screen, or pauses.</summary>
    Back = 13,

    /// <summary>For developers.</summary>
    Console = 14,

    /// <summary>In flight.</summary>
    Gadget = 15,

    /// <summary>Gets on what is near, and off again.</summary>
    Use = 16,

    /// <summary>These open what stands on the main menu, in this order.</summary>
    Settings = 17,
    Shop = 18,
    Missions = 19,
    Create = 20,
    Achievements = 21,
    Leaderboard = 22,
    Inbox = 23,
    News = 24,
    Socials = 25,
    Moderation = 26,

    /// <summary>Opens a box on the main menu.</summary>
    Lootbox = 27,

    /// <summary>Of a list that comes in pages.</summary>
    PreviousPage = 28,
    NextPage = 29,

    /// <summary>In a level.</summary>
    Cheats = 30,

    /// <summary>These lead out of a pause: to the main menu, and to where he chose the level.</summary>
    Menu = 31,
    Levels = 32,

    /// <summary>Watches a film to go on where he died.</summary>
    Watch = 33,
}
