namespace Tolvar.Shared;

/// <summary>A response from the server.</summary>
public class ApiResponseBase;
