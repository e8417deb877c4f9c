namespace Mirevale.Data.Saving;

public abstract class DataContainerController<T>(SaveDataContainerDescription description, T model, SaveDataControllerContext context)
    : DataContainerController(description, model, context) where T : DataContainer
{
    public T Model => (T)ModelBase;

    public override void SetModel(DataContainer model) => base.SetModel((T)model);
}
