using Mirevale.Online.Api;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Online.Profiles;

public class ProfileScreenData : IContainerData
{
    /// <summary>He looks at himself, and may change what others see.</summary>
    public bool IsLocal;
    public PlayerProperty PlayerProperty;

    /// <summary>What he has published.</summary>
    public GroupModel Maps;
}
