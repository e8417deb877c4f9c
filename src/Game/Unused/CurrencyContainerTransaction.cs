namespace Mirevale.Unused;

/// <summary>Something that is done once, however often it is asked for.</summary>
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
