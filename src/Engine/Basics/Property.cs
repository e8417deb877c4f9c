using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Helpers for property setters.</summary>
static class Property
{
    /// <summary>Sets the field and returns true. Returns false if it already has that value.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static bool TrySet<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        return true;
    }
}
