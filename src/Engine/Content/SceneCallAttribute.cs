using System.Reflection;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Marks a method that level files and motion clips may call: without an argument, or with one constant.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SceneCallAttribute : Attribute
{
    /// <summary>The call of a component's method, with its constant if there is one. Null if no method of that kind is marked.</summary>
    internal static Action? Bind(Component on, string name, JToken? with, ValueReader reader)
    {
        int count = with is null ? 0 : 1;
        MethodInfo? method = Array.Find(on.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic),
            m => Member.IsSame(name, m.Name) && m.IsDefined(typeof(SceneCallAttribute)) && m.GetParameters().Length == count);
        if (method is null)
            return null;
        object?[] arguments = with is null ? [] : [reader.Read(with, method.GetParameters()[0].ParameterType)];
        return () => method.Invoke(on, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }
}
