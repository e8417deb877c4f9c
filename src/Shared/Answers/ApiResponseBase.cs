namespace Tolvar.Shared;

public class ApiResponseBase;
