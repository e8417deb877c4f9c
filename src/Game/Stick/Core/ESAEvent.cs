namespace Mirevale.Stick.Core;

/// <summary>What clips tell a figure.</summary>
public enum ESAEvent
{
    None = 0,
    Footstep = 1,
    Ladder = 2,
}
