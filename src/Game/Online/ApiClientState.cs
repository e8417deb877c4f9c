namespace Mirevale.Online;

/// <summary>A login, to be carried over a reset of the game.</summary>
public class ApiClientState
{
    public string JwtToken = "";
    public DateTime JwtExpirationUtc;
}
