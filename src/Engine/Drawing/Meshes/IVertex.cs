using System.Numerics;

namespace Engine;

interface IVertex
{
    Vector2 Position { get; set; }
    uint Color { get; set; }
}
