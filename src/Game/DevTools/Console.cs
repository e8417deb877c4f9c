using Mirevale.Core;

namespace Korvo;

/// <summary>Lists what developers can do, a button for each.</summary>
[NotBuilt]
public class Console : Component
{
    [Template("Debug/Console")]
    static SceneObject Template() => new("Console") { new Console() };
}
