namespace Tolvar.Shared;

/// <summary>The names the server uses for sign-in methods.</summary>
public static class AuthProviders
{
    public const string Email = "email";
    public const string GooglePlay = "google_play";
    public const string Apple = "apple";
    public const string Guest = "guest";
    public const string Steam = "steam";
    public const string Yandex = "yandex";
    public const string Password = "password";
}
