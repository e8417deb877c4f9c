namespace Engine;

/// <summary>A data asset, a component or a record in one of them that finds more mistakes in itself than the content check, which looks for empty fields.</summary>
public interface IValidatable
{
    /// <summary>Each begins with the name of what is wrong: "Key 'Play' has no text."</summary>
    IEnumerable<string> Validate();
}
