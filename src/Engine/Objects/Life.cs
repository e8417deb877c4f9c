using System.Diagnostics.CodeAnalysis;

namespace Engine;

public static class Life
{
    /// <summary>The only question after life. Works through interfaces too, hence any class.</summary>
    public static bool Exists<T>([NotNullWhen(true)] this T? thing) where T : class => thing is Living { IsGone: false };
}
