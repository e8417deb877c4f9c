using Mirevale.Online.Api;

namespace Mirevale.Online.Profiles;

public class ProfileScreenData : IContainerData
{
    /// <summary>He looks at himself, and may change what others see.</summary>
    public bool IsLocal;
    public PlayerProperty PlayerProperty;
}
