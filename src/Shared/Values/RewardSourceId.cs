namespace Tolvar.Shared;

public static class RewardSourceId
{
    public const string Server = "server";
}
