namespace Tolvar.Shared;

/// <summary>Marks what describes a kind of thing that game and backend both name by its id.</summary>
public interface IDescription;
