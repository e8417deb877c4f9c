namespace Mirevale.Economy.Store.Sections;

/// <summary>Handles the logic of a store section.</summary>
public abstract class StoreSectionController(StoreSectionData data, StoreSectionDescription description)
{
    public StoreSectionData BaseData => data;
    public StoreSectionDescription BaseDescription => description;

    public virtual void Init()
    {
    }

    public virtual bool ShouldDraw => true;
}
