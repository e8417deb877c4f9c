using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The memory used by images, fonts and the graphics driver, which the garbage collector doesn't manage.</summary>
static unsafe class NativeHeap
{
    static readonly delegate* unmanaged<nuint, int> TrimAll = Find("malloc_trim");

    /// <summary>Returns freed memory to the system. Otherwise, the C library of most Linux distributions would keep it.</summary>
    public static void Trim()
    {
        if (TrimAll is not null)
            _ = TrimAll(0);
    }

    static delegate* unmanaged<nuint, int> Find(string name) =>
        NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, name, out nint function) ? (delegate* unmanaged<nuint, int>)function : null;
}
