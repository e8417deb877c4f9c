namespace Tolvar.Shared;

/// <summary>A request from the game to the server.</summary>
public class ApiRequestBase;
