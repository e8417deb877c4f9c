namespace Tolvar.Shared;

/// <summary>Marks descriptions of things game and server refer to by ID.</summary>
public interface IDescription;
