namespace Tolvar.Shared;

public class ApiRequestBase;
