namespace Mirevale.Server.Players;

sealed class PlayerRow
{
    public int Id { get; set; }
    public RoleType Role { get; set; }
    public string? Name { get; set; }
    public string? Language { get; set; }
    public long Created { get; set; }
    public long Coins { get; set; }
    public string Profile { get; set; } = "{}";
    public int? Referrer { get; set; }
    public long? Reported { get; set; }
    public int Epoch { get; set; }
    public bool Banned { get; set; }

    /// <summary>The number of daily coin steps the player received on <see cref="Day"/>.</summary>
    public int Step { get; set; }
    public int Day { get; set; }   // days since the Unix epoch
}
