using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Kinds.Building;

/// <summary>Solid ground. Its borders keep their width, however large it is.</summary>
public class MO_Block : MapObject
{
    public SpriteVisual Rend;
}
