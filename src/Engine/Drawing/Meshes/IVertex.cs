using System.Numerics;

namespace Engine;

/// <summary>What both kinds of vertices have.</summary>
interface IVertex
{
    Vector2 Position { get; set; }
    uint Color { get; set; }
}
