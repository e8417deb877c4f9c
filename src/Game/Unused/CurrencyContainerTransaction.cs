namespace Mirevale.Unused;

/// <summary>An action that is only executed once, no matter how often it is called.</summary>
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
