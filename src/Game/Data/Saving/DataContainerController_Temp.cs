namespace Mirevale.Data.Saving;

public class DataContainerController_Temp(SaveDataContainerDescription description, DataContainer_Temp model, SaveDataControllerContext context)
    : DataContainerController<DataContainer_Temp>(description, model, context);
