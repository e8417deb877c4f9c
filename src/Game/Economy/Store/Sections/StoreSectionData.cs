namespace Mirevale.Economy.Store.Sections;

/// <summary>The saved state of a store section.</summary>
public abstract class StoreSectionData
{
    public string? SectionId;

    public abstract StoreSectionType SectionType { get; }
}
