namespace Tolvar.Shared;

/// <summary>A player's data as sent by the server.</summary>
public class PlayerModel
{
    /// <summary>The ID that stands for no player.</summary>
    public const int NoneId = -1;
    public const int GuestId = 1;

    public int Id;
    public string? Username;
    public RoleType Role;
    public DateTime CreatedAt;
    public bool IsOrbelle;
    public string? Lang;
    public ProgressModel? Progress;
    public ProfileModel? Profile;
    public PlayerMetadataModel? Metadata;
    public List<ExternalAccountDto> ExternalAccounts = [];

    public event Action<string>? OnUsernameChanged;

    public void SetUsername(string username)
    {
        Username = username;
        OnUsernameChanged?.Invoke(username);
    }
}
