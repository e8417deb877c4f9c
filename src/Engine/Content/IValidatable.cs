namespace Engine;

/// <summary>
/// A data asset, component or nested record that checks itself for mistakes. There is no need to check non-nullable fields for null, because that is always
/// reported.
/// </summary>
public interface IValidatable
{
    /// <summary>Returns the errors. If a single value is wrong, its error begins with the value's name: "Key 'Play' has no text."</summary>
    IEnumerable<string> Validate();
}
