namespace Tolvar.Shared;

public class LeaderboardPlayerModel
{
    public int PlayerId;
    public string? Username;
    public bool IsOrbelle;
    public RoleType Role;
    public string? BgIcon;
    public string? Icon;
    public long Rank;
    public long Value;
}
