namespace Mirevale.Online.SignIn;

/// <summary>One way to sign in, from its choice to what comes of it.</summary>
public abstract class LoginController : Component
{
    public event Action<LoginControllerResult>? OnResult;

    /// <summary>Says what he gets for it, where there is a form.</summary>
    public Label? GetAccessText;

    /// <summary>Begins.</summary>
    public virtual void Init()
    {
    }

    /// <summary>After the first result, or when the screen closes before there is one.</summary>
    public virtual void Dispose()
    {
    }

    protected void InvokeOnResult(LoginControllerResult result) => OnResult?.Invoke(result);

    protected static void ShowError(string message, Action? onClosed = null) => MessageScreen.Warning(MFormat.Localize("title:error"), message, OnCloseEvent: onClosed);
}
