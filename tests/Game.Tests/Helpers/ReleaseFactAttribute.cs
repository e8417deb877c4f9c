namespace Mirevale.Tests.Helpers;

/// <summary>A test that is skipped in debug builds, because unoptimised code allocates more memory.</summary>
sealed class ReleaseFactAttribute : FactAttribute
{
#if DEBUG
    public ReleaseFactAttribute() => Skip = "Unoptimised code allocates more memory.";
#endif
}
