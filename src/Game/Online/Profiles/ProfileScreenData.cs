using Mirevale.Online.Api;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Online.Profiles;

public class ProfileScreenData : IContainerData
{
    /// <summary>Whether the player is looking at their own profile, which they can edit.</summary>
    public bool IsLocal;
    public PlayerProperty PlayerProperty;
    public GroupModel Maps;
}
