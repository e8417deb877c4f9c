namespace Mirevale.Core.Keys;

/// <summary>Assigns keys to actions. If an action has several entries, the last one wins.</summary>
public class SO_InputBindings : DataAsset, IValidatable
{
    public List<ActionKeyPair> bindings = [];

    /// <summary>Returns the action's key, or None if it has none.</summary>
    public Key GetKeyForAction(InputAction action) => FindPair(action)?.key ?? Key.None;

    public void SetKeyForAction(InputAction action, Key key)
    {
        if (FindPair(action) is { } pair)
            pair.key = key;
        else
            bindings.Add(new() { action = action, key = key });
    }

    public IEnumerable<string> Validate() =>
        Enum.GetValues<InputAction>().Where(action => action != InputAction.None && GetKeyForAction(action) == Key.None).Select(static action => $"'{action}' has no key.");

    ActionKeyPair? FindPair(InputAction action)
    {
        for (int i = bindings.Count - 1; i >= 0; i--)
            if (bindings[i].action == action)
                return bindings[i];
        return null;
    }
}
