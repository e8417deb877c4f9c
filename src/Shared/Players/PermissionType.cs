namespace Tolvar.Shared;

public enum PermissionType
{
    Undefined = -1,
    None = 0,
    Comment_Publish = 1,
    Comment_Remove = 2,
    Map_Download = 3,
    Map_Publish = 4,
    Map_Remove = 5,
    Map_Rate = 6,
    Map_Verify = 7,
    Player_Timeout = 8,
    Player_Ban = 9,
    Admin_Features = 10,
    Store_Purchase = 11,
    Player_Common = 12,
}
