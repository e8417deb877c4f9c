using System.Runtime.CompilerServices;

namespace Mirevale.Core.Values;

public static class FlagUtils
{
    /// <summary>Returns whether the two values have any flag in common.</summary>
    public static bool IsSet<T>(this T value, T mask) where T : struct, Enum =>
        (Unsafe.BitCast<T, int>(value) & Unsafe.BitCast<T, int>(mask)) > 0;
}
