namespace Mirevale.Unused;

/// <summary>An action that only runs once, no matter how often it's called.</summary>
public class CurrencyContainerTransaction(Action action)
{
    Action? _action = action;

    public void Execute()
    {
        Action? action = _action;
        _action = null;
        action?.Invoke();
    }
}
