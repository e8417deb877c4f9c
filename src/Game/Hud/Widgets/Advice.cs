namespace Mirevale.Hud.Widgets;

/// <summary>A suggestion for a stuck player. The HUD shows one at a time.</summary>
public enum Advice
{
    None = 0,
    GetUp = 1,
    RollOn = 2,   // when there's a flag below the figure
    Shoot = 3,   // when there's an enemy within range
    Ride = 4,   // when there's a vehicle to get on
    TryAgain = 5,
}
