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
}
