namespace Tolvar.Shared;

/// <summary>The content of "references.json".</summary>
public class ReferencesDatabase
{
    public List<ReferencesFile> Files = [];
}
