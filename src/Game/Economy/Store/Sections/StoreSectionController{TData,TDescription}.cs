namespace Mirevale.Economy.Store.Sections;

public abstract class StoreSectionController<TData, TDescription>(TData data, TDescription description) : StoreSectionController(data, description)
    where TData : StoreSectionData where TDescription : StoreSectionDescription
{
    public TData Data => data;
    public TDescription Description => description;
}
