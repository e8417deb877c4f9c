namespace Mirevale.Stick.Core.Build;

public enum StickmanOwnerType
{
    Player = 0,
    AI = 1,
    Dummy = 2,   // for figures that nobody controls, e.g. in previews and cutscenes
}
