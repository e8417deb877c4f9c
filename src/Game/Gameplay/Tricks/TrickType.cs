namespace Mirevale.Gameplay.Tricks;

public enum TrickType
{
    None = 0,
    AirTime = 1,
    FrontFlip = 2,
    BackFlip = 3,
    Headshot = 4,
}
