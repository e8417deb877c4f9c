namespace Mirevale.Stick.Core;

/// <summary>Events that animation clips can raise.</summary>
public enum ESAEvent
{
    None = 0,
    Footstep = 1,
    Ladder = 2,
}
