namespace Tolvar.Shared;

/// <summary>What the backend answers.</summary>
public class ApiResponseBase;
