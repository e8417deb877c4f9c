namespace Mirevale.Gameplay.Controls;

/// <summary>What a key can stand for in a level.</summary>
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

    /// <summary>Climbs down, and lets go.</summary>
    Down = 8,

    /// <summary>These two aim on a ladder, where Left and Right climb.</summary>
    TurnLeft = 9,
    TurnRight = 10,

    /// <summary>Back to the checkpoint, or to the start.</summary>
    Retry = 11,
}
