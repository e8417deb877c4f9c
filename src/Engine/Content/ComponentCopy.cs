using System.Collections;

namespace Engine;

public static class ComponentCopy
{
    /// <summary>
    /// Copies the authored values of another component of the same class. References within that component's tree aren't copied, because the template has
    /// already set them to the matching objects in this tree.
    /// </summary>
    public static void CopyValuesFrom(this Component component, Component other)
    {
        SceneObject top = other.Object;
        while (top is { Template: null, Parent: { } parent })
            top = parent;
        foreach (Member member in Member.All(component.GetType()))
        {
            object? value = member.Get(other);
            if ((value as SceneObject ?? (value as Component)?.Object)?.IsPartOf(top) == true)
                continue;
            if (value is SceneEvent calls)
                (member.Get(component) as SceneEvent)?.CopyExternalCalls(calls, top);
            else
                member.Set(component, value switch { Array array => array.Clone(), IList list => Activator.CreateInstance(list.GetType(), list), _ => value });
        }
    }
}
