namespace Mirevale.Data.Records;

public enum MapLockState
{
    Locked = 0,
    Unlocked = 1,
}
