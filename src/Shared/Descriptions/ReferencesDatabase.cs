namespace Tolvar.Shared;

/// <summary>The contents of "references.json".</summary>
public class ReferencesDatabase
{
    public List<ReferencesFile> Files = [];
}
