namespace Mirevale.Stick.Core;

/// <summary>What a ragdoll tries to do.</summary>
public enum StickRagdollState
{
    Ragdoll = 0,
    Walk = 1,
    Crawl = 2,
}
