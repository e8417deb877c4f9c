using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>For properties that do more than keep their value.</summary>
static class Property
{
    /// <summary>Gives the field its new value. False if it had that before.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static bool TrySet<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        return true;
    }
}
