using System.Globalization;
using System.Text.RegularExpressions;

namespace Mirevale.Online.Api;

/// <summary>The session's token, and all else that no log may show.</summary>
public partial class ApiClient
{
    const string TokenKey = "JwtToken", ExpirationKey = "JwtExpiration";

    /// <summary>The preferences in which the session outlives the game.</summary>
    internal static readonly string[] SessionKeys = [TokenKey, ExpirationKey];

    string _jwtToken = "";
    DateTime _jwtExpirationUtc;

    public bool JwtHasToken => _jwtToken != "";

    public bool JwtIsExpired => Clock.UtcNow > _jwtExpirationUtc;

    /// <summary>For people, so without the token itself.</summary>
    public string JwtState => JwtHasToken ? $"until {_jwtExpirationUtc:u}" : "none";

    public void SetJwtToken(string token, DateTime expirationUtc)
    {
        (_jwtToken, _jwtExpirationUtc) = (token, expirationUtc);
        Prefs.Set(TokenKey, token);
        Prefs.Set(ExpirationKey, expirationUtc.ToString("o", CultureInfo.InvariantCulture));
        Prefs.Save();
    }

    /// <summary>Without a date that can be read the token counts as expired.</summary>
    void LoadTokenFromPrefs()
    {
        _jwtToken = Prefs.Text(TokenKey);
        DateTime.TryParse(Prefs.Text(ExpirationKey), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out _jwtExpirationUtc);
    }

    static string MaskSecrets(string json) => SecretPattern.Replace(json, "$1\"***\"");

    [GeneratedRegex("""("(?:Token|GuestToken|DeviceSecret|IdentityToken|ServerAuthCode|Otp|Password|Code|PresignedURL|PresignUploadUrl|PresignedDownloadUrl)"\s*:\s*)"(?:[^"\\]|\\.)*"?""", RegexOptions.IgnoreCase)]
    private static partial Regex SecretPattern { get; }
}
