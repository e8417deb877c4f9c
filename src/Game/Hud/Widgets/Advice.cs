namespace Mirevale.Hud.Widgets;

/// <summary>What the player is told who gets no further: never two things at once.</summary>
public enum Advice
{
    None = 0,
    GetUp = 1,

    /// <summary>He rests on his way down.</summary>
    RollOn = 2,

    /// <summary>From where he is he could hit somebody to beat.</summary>
    Shoot = 3,

    /// <summary>Something here takes him on.</summary>
    Ride = 4,
    TryAgain = 5,
}
