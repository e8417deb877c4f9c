namespace Tolvar.Shared;

/// <summary>Marks descriptions of items the game and the server refer to by ID.</summary>
public interface IDescription;
