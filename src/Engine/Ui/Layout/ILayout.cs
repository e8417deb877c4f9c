using System.Numerics;

namespace Engine;

/// <summary>What places the active children of its object.</summary>
interface ILayout
{
    void Arrange(Vector2 size);
}
