namespace Tolvar.Shared;

/// <summary>Ways to sign in, as the server names them.</summary>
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
