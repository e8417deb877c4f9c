namespace Mirevale.Core.Keys;

/// <summary>Which key does what. Of two pairs for an action the later one counts.</summary>
public class SO_InputBindings : DataAsset, IValidatable
{
    public List<ActionKeyPair> bindings = [];

    /// <summary>None for an action without a key: it is never pressed.</summary>
    public Key GetKeyForAction(InputAction action) => PairFor(action)?.key ?? Key.None;

    public void SetKeyForAction(InputAction action, Key key)
    {
        if (PairFor(action) is { } pair)
            pair.key = key;
        else
            bindings.Add(new() { action = action, key = key });
    }

    public IEnumerable<string> Validate() =>
        Enum.GetValues<InputAction>().Where(action => action != InputAction.None && GetKeyForAction(action) == Key.None).Select(static action => $"'{action}' has no key.");

    ActionKeyPair? PairFor(InputAction action)
    {
        for (int i = bindings.Count - 1; i >= 0; i--)
            if (bindings[i].action == action)
                return bindings[i];
        return null;
    }
}
