namespace Mirevale.Server.Core;

/// <summary>The account that publishes the built-in maps.</summary>
static class ServerAccount
{
    public const string Provider = "House";   // identifies the account in the logins table
}
