namespace Mirevale.Unused.Widgets;

/// <summary>Updates the size of UI elements in a given order.</summary>
public class MLayoutRebuilder : Component
{
    public List<SceneObject> LayoutElements = [];

    public void Rebuild()
    {
        foreach (SceneObject layoutObject in LayoutElements)
            if (layoutObject.Get<ILayoutElement>() is { } element)
                element.Rebuild();
            else
                EngineLog.Error($"ILayoutElement is null! {layoutObject.Path}");
    }
}
