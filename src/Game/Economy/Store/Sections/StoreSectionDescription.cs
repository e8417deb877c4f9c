namespace Mirevale.Economy.Store.Sections;

/// <summary>The configuration of a store section.</summary>
public abstract class StoreSectionDescription
{
    public string? SectionId;
    public StoreSectionType Type;
}
