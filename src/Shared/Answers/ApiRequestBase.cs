namespace Tolvar.Shared;

/// <summary>What the game asks of the backend.</summary>
public class ApiRequestBase;
