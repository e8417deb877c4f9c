namespace Tolvar.Shared;

public class PlayerStatDescription : IDescription, IIdentified
{
    public string Id { get; set; } = "";

    /// <summary>Whether only the server counts the statistic.</summary>
    public bool ServerSide { get; set; }
}
