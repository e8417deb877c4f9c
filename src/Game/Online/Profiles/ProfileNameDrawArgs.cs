namespace Mirevale.Online.Profiles;

public class ProfileNameDrawArgs
{
    /// <summary>Stands right behind the name.</summary>
    public string Postfix = "";

    /// <summary>Who has a role to play says so.</summary>
    public bool UseRolePostfix = true;

    /// <summary>Without the colour of his role, which not every ground can bear.</summary>
    public bool IsPlain;

    /// <summary>What is said in place of his number; null where that stands.</summary>
    public Func<PlayerModel, string?> Hint = static _ => null;
}
