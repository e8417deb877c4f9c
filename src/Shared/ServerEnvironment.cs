namespace Tolvar.Shared;

public static class ServerEnvironment
{
    public const string local = "local";
    public const string dev = "dev";
    public const string test = "test";
    public const string prod = "prod";
}
