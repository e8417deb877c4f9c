namespace Mirevale.Stick.Core;

/// <summary>Whether a ragdoll is limp, walking or crawling.</summary>
public enum StickRagdollState
{
    Ragdoll = 0,
    Walk = 1,
    Crawl = 2,
}
