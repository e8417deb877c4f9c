using System.Numerics;

namespace Engine;

/// <summary>Places the active children of its object.</summary>
interface ILayout
{
    void Arrange(Vector2 size);
}
