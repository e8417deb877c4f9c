using System.Reflection;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Marks a method that level files and motion clips can call, with one constant argument or none.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SceneCallAttribute : Attribute
{
    /// <summary>
    /// Returns an action that calls the component's method, with `argument` if there is one. Returns null if no such method has this attribute.
    /// </summary>
    internal static Action? Bind(Component component, string name, JToken? argument, ValueReader reader)
    {
        int count = argument is null ? 0 : 1;
        MethodInfo? method = Array.Find(component.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic),
            m => Member.NamesMatch(name, m.Name) && m.IsDefined(typeof(SceneCallAttribute)) && m.GetParameters().Length == count);
        if (method is null)
            return null;
        object?[] arguments = argument is null ? [] : [reader.Read(argument, method.GetParameters()[0].ParameterType)];
        return () => method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }
}
