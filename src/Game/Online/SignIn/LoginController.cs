namespace Mirevale.Online.SignIn;

/// <summary>A way to sign in, e.g. by email.</summary>
public abstract class LoginController : Component
{
    public event Action<LoginControllerResult>? OnResult;

    /// <summary>Tells the player what they need an account for. Null if there is no form, or if it doesn't say.</summary>
    public Label? GetAccessText;

    /// <summary>Starts the login.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Called after the first result, or when the screen closes without a result.</summary>
    public virtual void Dispose()
    {
    }

    protected void InvokeOnResult(LoginControllerResult result) => OnResult?.Invoke(result);

    protected static void ShowError(string message, Action? onClosed = null) => MessageScreen.Warning(MFormat.Localize("title:error"), message, OnCloseEvent: onClosed);
}
