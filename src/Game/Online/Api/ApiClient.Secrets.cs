using System.Globalization;
using System.Text.RegularExpressions;

namespace Mirevale.Online.Api;

/// <summary>Stores the session token and keeps secrets out of the log.</summary>
public partial class ApiClient
{
    const string TokenKey = "JwtToken", ExpirationKey = "JwtExpiration";

    /// <summary>The preference keys under which the session is stored between runs.</summary>
    internal static readonly string[] SessionKeys = [TokenKey, ExpirationKey];

    string _jwtToken = "";
    DateTime _jwtExpirationUtc;

    public bool JwtHasToken => _jwtToken != "";

    public bool JwtIsExpired => Clock.UtcNow > _jwtExpirationUtc;

    /// <summary>Describes the token for the log without revealing it.</summary>
    public string JwtState => JwtHasToken ? $"until {_jwtExpirationUtc:u}" : "none";

    public void SetJwtToken(string token, DateTime expirationUtc)
    {
        (_jwtToken, _jwtExpirationUtc) = (token, expirationUtc);
        Prefs.Set(TokenKey, token);
        Prefs.Set(ExpirationKey, expirationUtc.ToString("o", CultureInfo.InvariantCulture));
        Prefs.Save();
    }

    /// <summary>Loads the saved token. If its expiration date can't be read, it counts as expired.</summary>
    void LoadTokenFromPrefs()
    {
        _jwtToken = Prefs.Text(TokenKey);
        DateTime.TryParse(Prefs.Text(ExpirationKey), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out _jwtExpirationUtc);
    }

    static string MaskSecrets(string json) => SecretPattern.Replace(json, "$1\"***\"");

    [GeneratedRegex("""("(?:Token|GuestToken|DeviceSecret|IdentityToken|ServerAuthCode|Otp|Password|Code|PresignedURL|PresignUploadUrl|PresignedDownloadUrl)"\s*:\s*)"(?:[^"\\]|\\.)*"?""", RegexOptions.IgnoreCase)]
    private static partial Regex SecretPattern { get; }
}
