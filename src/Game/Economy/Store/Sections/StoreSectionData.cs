namespace Mirevale.Economy.Store.Sections;

/// <summary>What the player has done in a section of the store.</summary>
public abstract class StoreSectionData
{
    public string? SectionId;

    public abstract StoreSectionType SectionType { get; }
}
