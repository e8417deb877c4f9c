namespace Mirevale.Core.Keys;

/// <summary>The actions that keys are assigned to in content/Input/Keyboard.json.</summary>
public enum InputAction
{
    None = 0,
    Right = 1,
    Left = 2,
    Aim = 3,
    Shoot = 4,
    Stunt = 5,
    Screenshot = 6,
    Up = 7,   // climb up or stand up
    Down = 8,   // climb down
    TurnLeft = 9,   // like Left; loosens the figure's joints while the stiffness controls are visible
    TurnRight = 10,   // like Right; stiffens the figure's joints while the stiffness controls are visible
    Retry = 11,   // return to the checkpoint or the start
    Confirm = 12,   // press the screen's main button, as Shoot does
    Back = 13,   // close the top screen or pause
    Console = 14,   // open the developer console
    Gadget = 15,
    Use = 16,   // interact with something nearby, e.g. mount or leave a vehicle

    // These open screens from the main menu.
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
    Lootbox = 27,   // open a lootbox on the main menu
    PreviousPage = 28,
    NextPage = 29,
    Cheats = 30,   // open the cheats in a level
    Menu = 31,   // return to the main menu from the pause screen
    Levels = 32,   // return to the level selection from the pause screen
    Watch = 33,   // watch an ad to continue after dying
    AimUp = 34,   // like Up, but only for aiming
    AimDown = 35,   // like Down, but only for aiming
}
