using System.Numerics;

namespace Engine;

/// <summary>What places the active children of its object.</summary>
interface IArranges
{
    void Arrange(Vector2 size);
}
