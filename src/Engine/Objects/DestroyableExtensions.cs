using System.Diagnostics.CodeAnalysis;

namespace Engine;

public static class DestroyableExtensions
{
    /// <summary>Returns whether it is neither null nor destroyed. Accepts any class, so it works on interfaces.</summary>
    public static bool Exists<T>([NotNullWhen(true)] this T? thing) where T : class => thing is Destroyable { IsDestroyed: false };
}
