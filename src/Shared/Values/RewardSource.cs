namespace Tolvar.Shared;

public static class RewardSource
{
    public const string Ad = "Ad";
    public const string Console = "Console";
    public const string Content = "Content";
    public const string Referrer = "Referrer";
    public const string Admin = "Admin";
}
