using System.Diagnostics.CodeAnalysis;

namespace Engine;

public static class DestroyableExtensions
{
    /// <summary>Returns whether an object or component is neither null nor destroyed. Accepts any class, so that it also works on interfaces.</summary>
    public static bool Exists<T>([NotNullWhen(true)] this T? instance) where T : class => instance is Destroyable { IsDestroyed: false };
}
