using System.Reflection;

namespace Engine;

/// <summary>Marks a method that level files and motion clips may call: without an argument, or with one constant.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SceneCallAttribute : Attribute
{
    internal static MethodInfo? Find(Type component, string name, int arguments) => Array.Find(component.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic),
        m => Member.IsSame(name, m.Name) && m.IsDefined(typeof(SceneCallAttribute)) && m.GetParameters().Length == arguments);
}
