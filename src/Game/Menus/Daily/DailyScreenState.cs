namespace Mirevale.Menus.Daily;

public enum DailyScreenState
{
    None = 0,
    WaitToClaimToday = 1,
    ClaimingToday = 2,
    WaitToClaimNextDay = 3,
    ClaimingNextDay = 4,
    Finished = 5,
}
