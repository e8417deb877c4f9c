using System.Collections;

namespace Engine;

public static class ComponentExtensions
{
    /// <summary>
    /// Copies all public values of another component of the same class, except references within its own object tree. The template has already set those to the
    /// matching objects in this tree.
    /// </summary>
    public static void CopyValuesFrom(this Component component, Component other)
    {
        SceneObject treeRoot = other.Object;
        while (treeRoot is { Template: null, Parent: { } parent })
            treeRoot = parent;
        foreach (Member member in Member.All(component.GetType()))
        {
            object? value = member.Get(other);
            if ((value as SceneObject ?? (value as Component)?.Object)?.IsPartOf(treeRoot) == true)
                continue;
            if (value is SceneEvent calls)
                (member.Get(component) as SceneEvent)?.CopyExternalCalls(calls, treeRoot);
            else
                member.Set(component, value switch { Array array => array.Clone(), IList list => Activator.CreateInstance(list.GetType(), list), _ => value });
        }
    }
}
