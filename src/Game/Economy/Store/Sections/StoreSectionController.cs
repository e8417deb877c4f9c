namespace Mirevale.Economy.Store.Sections;

/// <summary>Controls a section of the store. Each type of section has its own subclass.</summary>
public abstract class StoreSectionController(StoreSectionData data, StoreSectionDescription description)
{
    public StoreSectionData BaseData => data;
    public StoreSectionDescription BaseDescription => description;

    public virtual void Init()
    {
    }

    public virtual bool ShouldDraw => true;
}
