using Mirevale.Stick.Core.Hands;

namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>What the ragdoll holds on to.</summary>
public partial class SPController
{
    public GrabLimb[] grabLimbs = [];
    public GrabSettings grabSettings = new();

    public bool isGrabbing => Array.Exists(grabLimbs, static hand => hand.state == GrabLimbState.grab);
}
