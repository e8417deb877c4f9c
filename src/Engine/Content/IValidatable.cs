namespace Engine;

/// <summary>A data asset, a component or a record in one of them that checks itself for mistakes. Empty fields are reported in any case.</summary>
public interface IValidatable
{
    /// <summary>Returns the errors. Each begins with the name of the wrong value: "Key 'Play' has no text."</summary>
    IEnumerable<string> Validate();
}
