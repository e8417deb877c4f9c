namespace Mirevale.Hud.Widgets;

/// <summary>What the HUD suggests to a stuck player. It only ever suggests one thing at a time.</summary>
public enum Advice
{
    None = 0,
    GetUp = 1,

    /// <summary>The figure has come to rest above a flag.</summary>
    RollOn = 2,

    /// <summary>There's an enemy within range.</summary>
    Shoot = 3,

    /// <summary>There's a vehicle to get on.</summary>
    Ride = 4,
    TryAgain = 5,
}
