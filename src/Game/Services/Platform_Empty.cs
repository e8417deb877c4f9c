namespace Mirevale.Services;

public class Platform_Empty : BasePlatform;
