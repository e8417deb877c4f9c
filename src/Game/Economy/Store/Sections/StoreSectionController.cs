namespace Mirevale.Economy.Store.Sections;

/// <summary>Implements the rules of a store section.</summary>
public abstract class StoreSectionController(StoreSectionData data, StoreSectionDescription description)
{
    public StoreSectionData BaseData => data;
    public StoreSectionDescription BaseDescription => description;

    public virtual void Init()
    {
    }

    public virtual bool ShouldDraw => true;
}
