namespace Mirevale.Server.House;

/// <summary>The one who signs for the server, as the maker of its maps.</summary>
static class ServerAccount
{
    /// <summary>By which he is found among the logins.</summary>
    public const string Provider = "House";
}
