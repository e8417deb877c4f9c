namespace Mirevale.Stick.Core;

/// <summary>How a ragdoll tries to move.</summary>
public enum StickRagdollState
{
    Ragdoll = 0,
    Walk = 1,
    Crawl = 2,
}
