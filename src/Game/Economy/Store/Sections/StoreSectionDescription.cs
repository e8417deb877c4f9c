namespace Mirevale.Economy.Store.Sections;

/// <summary>A section of the store as it is configured.</summary>
public abstract class StoreSectionDescription
{
    public string? SectionId;
    public StoreSectionType Type;
}
