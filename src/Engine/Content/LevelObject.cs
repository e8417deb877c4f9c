using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>An object as described in a level file. Values the file leaves out stay as the template has set them.</summary>
sealed class LevelObject
{
    int? _layer;

    public string? Id, Name, Template;
    public string Layer { set => _layer = Layers.Parse(value); }
    public Vector2? At, Scale;
    public float? Turn;
    public bool? Flip, Active;
    public JObject Set = [];
    public JObject[] Children = [];

    public SceneObject Build()
    {
        SceneObject o = Template is null
            ? new()
            : Templates.Get(Template)?.Build() ?? throw new FormatException($"There is no template '{Template}'.");
        o.Name = Name ?? Id ?? o.Name;
        o.LocalTransform = new(At ?? o.LocalPosition, Turn ?? o.LocalAngle, Flip ?? o.Flipped, Scale ?? o.Scale);
        o.Active = Active ?? o.Active;
        o.Layer = _layer ?? o.Layer;
        return o;
    }
}
