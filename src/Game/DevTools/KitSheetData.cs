namespace Mirevale.DevTools;

public class KitSheetData : IContainerData;
