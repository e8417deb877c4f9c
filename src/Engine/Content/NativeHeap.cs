using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What pictures, fonts and the graphics driver take outside the collector's reach.</summary>
static unsafe class NativeHeap
{
    static readonly delegate* unmanaged<nuint, int> TrimAll = Find("malloc_trim");

    /// <summary>Gives back to the system what they have freed, where the C library would keep it: on most kinds of Linux.</summary>
    public static void Trim()
    {
        if (TrimAll is not null)
            _ = TrimAll(0);
    }

    static delegate* unmanaged<nuint, int> Find(string name) =>
        NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, name, out nint function) ? (delegate* unmanaged<nuint, int>)function : null;
}
