namespace Korvo.Ropes;

/// <summary>The positions of a rope's nodes in the current and the previous simulation step.</summary>
public record RopeNodes(Vector2[] Positions, Vector2[] OldPositions);
