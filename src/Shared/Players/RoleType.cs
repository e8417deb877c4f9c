namespace Tolvar.Shared;

public enum RoleType
{
    Undefined = -1,
    None = 0,
    Guest = 1,
    Player = 2,
    Moderator = 3,
    SeniorModerator = 4,
    Admin = 5,
}
