namespace Engine;

/// <summary>
/// A data asset, component or nested record that checks itself for mistakes. Empty fields don't need a check, because they are always reported.
/// </summary>
public interface IValidatable
{
    /// <summary>Returns the errors. Each begins with the name of the wrong value: "Key 'Play' has no text."</summary>
    IEnumerable<string> Validate();
}
