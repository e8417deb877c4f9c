using System.Diagnostics.CodeAnalysis;

namespace Engine;

public static class DestroyableExtensions
{
    /// <summary>The only question after life. Works through interfaces too, hence any class.</summary>
    public static bool Exists<T>([NotNullWhen(true)] this T? thing) where T : class => thing is Destroyable { IsDestroyed: false };
}
