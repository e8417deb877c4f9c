namespace Tolvar.Shared;

public class PlayerStatDescription : IDescription, IIdentified
{
    public string Id { get; set; } = "";

    /// <summary>Only the backend counts it.</summary>
    public bool ServerSide { get; set; }
}
