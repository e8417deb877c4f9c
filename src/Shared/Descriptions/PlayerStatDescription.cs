namespace Tolvar.Shared;

public class PlayerStatDescription : IDescription, IIdentified
{
    public string Id { get; set; } = "";

    /// <summary>Whether the statistic is counted only by the server.</summary>
    public bool ServerSide { get; set; }
}
